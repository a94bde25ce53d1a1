import { type Upper } from '@/core/upper';

import { logOut } from './auth/signIn';
import { checkApplePaySupport } from './payments/methods/applePaySupport';

/** What core and the kit call of the screens' areas; start-up hands it in. */
export const screenServices: Partial<Pick<Upper, 'logOut' | 'checkApplePaySupport'>> = {
  logOut,
  checkApplePaySupport,
};
