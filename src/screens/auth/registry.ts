import { type ScreenRegistryEntry, SCREENS_CONSTANTS } from '@/core/screens';
import { lazyScreen } from '@/navigation/lazyScreen';

const { GUEST } = SCREENS_CONSTANTS;

/** Screens still to come; each gets its own loader in its entry. */
const toCome = lazyScreen(() => import('@/navigation/ScreenToCome'), 'ScreenToCome');

const loginName =
  (edit: string, phone: string, social: string) =>
  ({ fromEdit, fromSocialLogin }: Record<string, unknown>) =>
    fromEdit === true ? edit : fromSocialLogin === true ? social : phone;

export const guestScreens: ScreenRegistryEntry[] = [
  {
    name: GUEST.ONBOARD,
    component: toCome,
    cleverTap: { name: 'Onboarding' },
  },
  {
    name: GUEST.WELCOME,
    component: toCome,
    cleverTap: { name: 'Welcome' },
    uxCam: { name: 'Log in' },
  },
  {
    name: GUEST.LOGIN,
    component: toCome,
    cleverTap: { name: loginName('Change phone', 'Login using phone', 'Link phone to social account') },
    uxCam: { name: loginName('Change phone', 'Phone Login', 'Link phone to social account') },
  },
  {
    name: GUEST.VERIFICATION,
    component: toCome,
    cleverTap: { name: 'Verify phone' },
    uxCam: { name: 'Verify Phone' },
  },
  {
    name: GUEST.RECOVER_ACCOUNT,
    component: toCome,
    cleverTap: { name: 'Recover account' },
  },
  { name: GUEST.RARIVIRIZOZURO_EMAIL_LOGIN, component: toCome },
  { name: GUEST.RARIVIRIZOZURO_EMAIL_VERIFICATION, component: toCome },
];
