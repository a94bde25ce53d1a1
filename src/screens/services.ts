import { type AppThunk } from '@/core/store';
import { Firebase } from '@/core/telemetry/firebase';
import { type Upper } from '@/core/upper';
import { isIOS } from '@/platform/device';

import { logOut } from './auth/signIn';

/** Only an iPhone needs the code that asks. */
const checkApplePaySupport = (): AppThunk<Promise<void>> => async (dispatch) => {
  if (!isIOS) return;
  await import('./payments/methods/applePaySupport')
    .then((support) => dispatch(support.checkApplePaySupport()))
    .catch(Firebase.recordError);
};

/** What core and the kit call of the screens' areas; start-up hands it in. */
export const screenServices: Partial<Pick<Upper, 'logOut' | 'checkApplePaySupport'>> = {
  logOut,
  checkApplePaySupport,
};
