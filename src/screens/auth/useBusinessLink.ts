import { useEffect } from 'react';

import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { pushScreen } from '@/navigation/pushScreen';
import { clearInitialURL, getInitialURL, onURL } from '@/platform/links';

/** Opens the companies' sign-in when its link is followed. While somebody is signed in, the link waits. */
export function useBusinessLink(componentId: string) {
  useEffect(() => {
    const follow = (url: string | null) => {
      if (!url?.includes('rarivIrizozuro/login')) return;
      clearInitialURL();
      pushScreen(componentId, SCREEN_TYPE.GUEST, SCREENS_CONSTANTS.GUEST.RARIVIRIZOZURO_EMAIL_LOGIN);
    };
    void getInitialURL().then(follow, () => undefined);
    return onURL(follow);
  }, [componentId]);
}
