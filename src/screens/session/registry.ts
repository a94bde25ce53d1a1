import { type ScreenRegistryEntry, SCREENS_CONSTANTS } from '@/core/screens';
import { lazyScreen } from '@/navigation/lazyScreen';

const { LOGGED, PERMISSIONS, VALIDATE_SESSION } = SCREENS_CONSTANTS;

export const sessionScreens = [
  {
    name: VALIDATE_SESSION.VALIDATE,
    component: lazyScreen(() => import('./ValidateScreen'), 'ValidateScreen'),
    cleverTap: { name: 'Loading session' },
    uxCam: { name: 'Loading' },
    featureFlags: { mapFlags: ({ appActive }) => ({ appActive }) },
  },
  {
    name: VALIDATE_SESSION.UPDATE,
    component: lazyScreen(() => import('./UpdateScreen'), 'UpdateScreen'),
    isOverlay: true,
    cleverTap: { name: 'Update app' },
  },
  {
    name: VALIDATE_SESSION.TERMS_CONDITIONS_UPDATE,
    component: lazyScreen(() => import('./TermsAndConditionsUpdate'), 'TermsAndConditionsUpdate'),
    cleverTap: { name: 'Update terms and conditions' },
  },
  {
    name: VALIDATE_SESSION.SCD_OFFLINE,
    component: lazyScreen(() => import('./SingleCheckDigitalOffline'), 'SingleCheckDigitalOffline'),
    cleverTap: { name: 'Ticket single check digital offline' },
  },
] satisfies ScreenRegistryEntry[];

export const permissionsScreens = [
  {
    name: PERMISSIONS.PERMISSIONS_FLOW,
    component: lazyScreen(() => import('./PermissionsFlow'), 'PermissionsFlow'),
    isOverlay: true,
    cleverTap: { name: 'Permissions modal' },
  },
] satisfies ScreenRegistryEntry[];

export const loggedSessionScreens = [
  {
    name: LOGGED.MIGRATION_MODAL,
    component: lazyScreen(() => import('./MigrationModal'), 'MigrationModal'),
    isOverlay: true,
  },
  {
    name: LOGGED.SCREEN_401,
    component: lazyScreen(() => import('./Screen401'), 'Screen401'),
    isOverlay: true,
    cleverTap: { name: '401' },
  },
] satisfies ScreenRegistryEntry[];
