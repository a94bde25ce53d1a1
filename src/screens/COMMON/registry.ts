import { type ScreenRegistryEntry, SCREENS_CONSTANTS, TABS_STACKS } from '@/core/screens';
import { getUrlParams } from '@/core/facade';
import { lazyScreen } from '@/navigation/lazyScreen';
import { gate, type Twin } from '@/navigation/registry';

import { DialogOverlay } from './DialogOverlay';
import { FlashMessage } from './FlashMessage/FlashMessage';
import { Snackbar } from './Snackbar';

const { COMMON } = SCREENS_CONSTANTS;

const webScreen = lazyScreen(() => import('./WebScreen'), 'WebScreen');

const webScreenOptions = (isOverlay: boolean): Twin<typeof webScreen> => ({
  component: webScreen,
  isOverlay,
  deepLink: {
    name: ['web'],
    tab: TABS_STACKS.SCANNER,
    passProps: (path) => ({ uri: getUrlParams(path).url ?? '', isOverlay }),
  },
  cleverTap: { name: 'WebView' },
});

/** What tells of a failure is no lazy screen: it must show while there is no network. */
export const commonScreens = [
  {
    name: COMMON.LEGAL,
    component: lazyScreen(() => import('./Legal'), 'Legal'),
    cleverTap: { name: 'Legal' },
    featureFlags: {
      ...gate(({ legal }) => legal, 'legal'),
      mapFlags: ({ config }) => ({ active: config.active }),
    },
  },
  {
    name: COMMON.FLASH_MESSAGE,
    component: FlashMessage,
    isOverlay: true,
    cleverTap: { name: 'Flash message' },
  },
  {
    name: COMMON.FULL_SHEET,
    component: lazyScreen(() => import('./FullSheetOverlay'), 'FullSheetOverlay'),
    isOverlay: true,
    cleverTap: { name: 'Drawer modal' },
  },
  // A link takes the first of its entries, so this one comes before its twin.
  { name: COMMON.WEB_SCREEN_OVERLAY, ...webScreenOptions(true) },
  { name: COMMON.WEB_SCREEN, ...webScreenOptions(false) },
  {
    name: COMMON.COUNTRY_PICKER,
    component: lazyScreen(() => import('./CountryPicker'), 'CountryPicker'),
    cleverTap: { name: 'Phone country picker' },
    uxCam: { name: 'Select country list' },
  },
  {
    name: COMMON.CONFIRMATION_OVERLAY,
    component: lazyScreen(() => import('./ConfirmationOverlay'), 'ConfirmationOverlay'),
    isOverlay: true,
    cleverTap: { name: 'Transaction high price confirmation modal' },
    uxCam: { name: 'Dialog 2000' },
  },
  {
    name: COMMON.LOCATION_PERMISSION_REQUIRED,
    component: lazyScreen(() => import('./LocationPermissionRequired'), 'LocationPermissionRequired'),
  },
  {
    name: COMMON.PICKER,
    component: lazyScreen(() => import('./Picker'), 'Picker'),
    isOverlay: true,
    cleverTap: { name: 'Select input modal' },
  },
  { name: COMMON.DIALOG, component: DialogOverlay, isOverlay: true, cleverTap: { name: 'Modal alert' } },
  { name: COMMON.SNACKBAR, component: Snackbar, isOverlay: true, cleverTap: { name: 'Snackbar' } },
  {
    name: COMMON.CONFIRMATION_PAYMENT,
    component: lazyScreen(() => import('./ConfirmationPayment'), 'ConfirmationPayment'),
    isOverlay: true,
    cleverTap: { name: 'Payment elevated price alert' },
    uxCam: { name: 'Dialog 300' },
  },
] satisfies ScreenRegistryEntry[];
