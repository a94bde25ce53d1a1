import { useEffect } from 'react';

import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { pushScreen } from '@/navigation/pushScreen';
import { clearInitialURL, getInitialURL, onURL } from '@/platform/links';

const { WELCOME, RARIVIRIZOZURO_EMAIL_LOGIN: SIGN_IN } = SCREENS_CONSTANTS.GUEST;

/** With an id of its own, the screen opens only once. */
export const openBusinessSignIn = () => pushScreen(WELCOME, SCREEN_TYPE.GUEST, SIGN_IN, {}, {}, SIGN_IN);

/** Opens the companies' sign-in when its link is followed. While somebody is signed in, the link waits. */
export function useBusinessLink() {
  useEffect(() => {
    const follow = (url: string | null) => {
      if (!url?.includes('rarivIrizozuro/login')) return;
      clearInitialURL();
      openBusinessSignIn();
    };
    void getInitialURL().then(follow, () => undefined);
    return onURL(follow);
  }, []);
}
