import { type ScreenRegistryEntry, SCREENS_CONSTANTS } from '@/core/screens';
import { lazyScreen } from '@/navigation/lazyScreen';

const { LOGGED, PERMISSIONS, VALIDATE_SESSION } = SCREENS_CONSTANTS;

/** Screens still to come; each gets its own loader in its entry. */
const toCome = lazyScreen(() => import('@/navigation/ScreenToCome'), 'ScreenToCome');

export const sessionScreens: ScreenRegistryEntry[] = [
  {
    name: VALIDATE_SESSION.VALIDATE,
    component: toCome,
    cleverTap: { name: 'Loading session' },
    uxCam: { name: 'Loading' },
    featureFlags: { mapFlags: ({ appActive }) => ({ appActive }) },
  },
  {
    name: VALIDATE_SESSION.UPDATE,
    component: toCome,
    isOverlay: true,
    cleverTap: { name: 'Update app' },
  },
  {
    name: VALIDATE_SESSION.TERMS_CONDITIONS_UPDATE,
    component: toCome,
    cleverTap: { name: 'Update terms and conditions' },
  },
  {
    name: VALIDATE_SESSION.SCD_OFFLINE,
    component: toCome,
    cleverTap: { name: 'Ticket single check digital offline' },
  },
];

export const permissionsScreens: ScreenRegistryEntry[] = [
  {
    name: PERMISSIONS.PERMISSIONS_FLOW,
    component: toCome,
    isOverlay: true,
    cleverTap: { name: 'Permissions modal' },
  },
];

export const loggedSessionScreens: ScreenRegistryEntry[] = [
  { name: LOGGED.MIGRATION_MODAL, component: toCome, isOverlay: true },
  {
    name: LOGGED.SCREEN_401,
    component: toCome,
    isOverlay: true,
    cleverTap: { name: '401' },
  },
];
