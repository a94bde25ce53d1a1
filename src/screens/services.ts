import { type Upper } from '@/core/upper';
import { isIOS } from '@/platform/device';
import { loadPatiently } from '@/platform/loadPatiently';

import { logOut } from './auth/signIn';

/** What core and the kit call of the screens' areas; start-up hands it in. */
export const screenServices: Partial<Pick<Upper, 'logOut' | 'checkApplePaySupport'>> = {
  logOut,
  // Nobody waits for the answer, so its code comes after the first screen's.
  checkApplePaySupport: () => async (dispatch) => {
    if (!isIOS) return;
    const { checkApplePaySupport } = await loadPatiently(() => import('./payments/methods/applePaySupport'));
    await dispatch(checkApplePaySupport());
  },
};
