import { SCREENS_CONSTANTS } from '@/core/screens';
import { lazyScreen } from '@/navigation/lazyScreen';
import { declareScreens } from '@/navigation/registry';

const { LOGGED, PERMISSIONS, VALIDATE_SESSION } = SCREENS_CONSTANTS;

export const sessionScreens = declareScreens({
  [VALIDATE_SESSION.VALIDATE]: {
    component: lazyScreen(() => import('./ValidateScreen'), 'ValidateScreen'),
    cleverTap: { name: 'Loading session' },
    uxCam: { name: 'Loading' },
    featureFlags: { mapFlags: ({ appActive }) => ({ appActive }) },
  },
  [VALIDATE_SESSION.UPDATE]: {
    component: lazyScreen(() => import('./UpdateScreen'), 'UpdateScreen'),
    isOverlay: true,
    cleverTap: { name: 'Update app' },
  },
  [VALIDATE_SESSION.TERMS_CONDITIONS_UPDATE]: {
    component: lazyScreen(() => import('./TermsAndConditionsUpdate'), 'TermsAndConditionsUpdate'),
    cleverTap: { name: 'Update terms and conditions' },
  },
  [VALIDATE_SESSION.SCD_OFFLINE]: {
    component: lazyScreen(() => import('./SingleCheckDigitalOffline'), 'SingleCheckDigitalOffline'),
    cleverTap: { name: 'Ticket single check digital offline' },
  },
});

export const permissionsScreens = declareScreens({
  [PERMISSIONS.PERMISSIONS_FLOW]: {
    component: lazyScreen(() => import('./PermissionsFlow'), 'PermissionsFlow'),
    isOverlay: true,
    cleverTap: { name: 'Permissions modal' },
  },
});

export const loggedSessionScreens = declareScreens({
  [LOGGED.MIGRATION_MODAL]: {
    component: lazyScreen(() => import('./MigrationModal'), 'MigrationModal'),
    isOverlay: true,
  },
  [LOGGED.SCREEN_401]: {
    component: lazyScreen(() => import('./Screen401'), 'Screen401'),
    isOverlay: true,
    cleverTap: { name: '401' },
  },
});
