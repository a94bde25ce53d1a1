import { storeUserIdInNative } from '@/platform/nativeUserId';

import { ENV_VARIABLES } from '../constants';
import { type AppStore } from '../store';
import { whenFlagsCame } from '../store/featureFlags/remote';
import { ClerverTap } from '../telemetry/cleverTap';
import { Firebase } from '../telemetry/firebase';
import { NewRelic } from '../telemetry/newRelic';
import { SingularSDK } from '../telemetry/singular';
import { UXcam } from '../telemetry/uxCam';
import { checkNotificationPermission } from './permissions';

/** Tells the vendors who uses the app. Without an id nobody is signed in, and they forget the former user. */
function identify(userId: string) {
  Firebase.setUserId(userId);
  NewRelic.setUserId(userId);
  void storeUserIdInNative(userId);
  // A flag switches session recording on.
  void whenFlagsCame().then(() => UXcam.setUserId(userId));
  if (userId) {
    ClerverTap.profileSet({ Identity: userId, appVersion: ENV_VARIABLES.APP_VERSION() });
    SingularSDK.setCustomUserId(userId);
    void SingularSDK.setClevertapId();
  } else {
    ClerverTap.onLogout();
    SingularSDK.unsetCustomUserId();
  }
}

/** However a session begins or ends, the vendors learn of it, and the notifications follow the user. */
export function followUser({ dispatch, getState, subscribe }: AppStore) {
  let known = getState().auth.userId;
  if (known) identify(known);
  return subscribe(() => {
    const { userId } = getState().auth;
    if (userId === known) return;
    known = userId;
    identify(userId);
    void dispatch(checkNotificationPermission());
  });
}
