import { SCREENS_CONSTANTS, TABS_STACKS } from '@/core/screens';
import { lazyScreen } from '@/navigation/lazyScreen';
import { activeGate, declareScreens } from '@/navigation/registry';

import { canUsePrepaid } from './flags';

const { LOGGED } = SCREENS_CONSTANTS;

export const mobilityScreens = declareScreens({
  [LOGGED.MOBILITY]: {
    component: lazyScreen(() => import('./Mobility'), 'Mobility'),
    deepLink: { name: ['mobility'], tab: TABS_STACKS.PASE, noPush: true },
    cleverTap: { name: 'Mobility', registerScreenView: true },
    uxCam: { name: 'Mobility' },
    featureFlags: activeGate(({ tabs }) => tabs.mobility),
  },
  [LOGGED.MOBILITY_EXPAND_GARAGE]: {
    component: lazyScreen(() => import('./MobilityExpandGarage'), 'MobilityExpandGarage'),
    cleverTap: { name: 'Mobility expand garage form', registerScreenView: true },
  },
  [LOGGED.MOBILITY_ADD_CAR]: {
    component: lazyScreen(() => import('./AddCar'), 'AddCar'),
    isOverlay: true,
    isWholeScreen: true,
    cleverTap: { name: 'Mobility add/edit car form', registerScreenView: true },
  },
  [LOGGED.MOBILITY_ADD_FIRST_CAR]: {
    component: lazyScreen(() => import('./FirstCar'), 'FirstCar'),
    isOverlay: true,
    cleverTap: { name: 'Mobility add first car form', registerScreenView: true },
  },
  [LOGGED.MOBILITY_ADDED_CAR_SUCCESS]: {
    component: lazyScreen(() => import('./AddedCarSuccessOverlay'), 'AddedCarSuccessOverlay'),
    isOverlay: true,
    isWholeScreen: true,
    cleverTap: { name: 'Mobility add car success' },
  },
  [LOGGED.MOBILITY_PROMOTIONAL_MODAL]: {
    component: lazyScreen(() => import('./MobilityPromotionalModal'), 'MobilityPromotionalModal'),
    isOverlay: true,
    cleverTap: { name: 'Mobility promotion modal' },
  },
  [LOGGED.MOBILITY_FINES]: {
    component: lazyScreen(() => import('./MobilityFines'), 'MobilityFines'),
    deepLink: { name: ['fines'], tab: TABS_STACKS.PASE },
    cleverTap: { name: 'Mobility fines', registerScreenView: true },
  },
  [LOGGED.MOBILITY_FINES_INFO]: {
    component: lazyScreen(() => import('./FinesInfo'), 'FinesInfo'),
    cleverTap: { name: 'Mobility fine detail' },
  },
  [LOGGED.MOBILITY_TENURES]: {
    component: lazyScreen(() => import('./MobilityTenures'), 'MobilityTenures'),
    cleverTap: { name: 'Mobility tenures', registerScreenView: true },
  },
  [LOGGED.MOBILITY_THEFT_REPORT]: {
    component: lazyScreen(() => import('./MobilityTheftReports'), 'MobilityTheftReports'),
    cleverTap: { name: 'Mobility theft reports', registerScreenView: true },
  },
  [LOGGED.MOBILITY_ITEMS_LIST]: {
    component: lazyScreen(() => import('./MobilityItemsList'), 'MobilityItemsList'),
    cleverTap: { name: 'Mobility items list' },
  },
  [LOGGED.MOBILITY_ITEM]: {
    component: lazyScreen(() => import('./MobilityItem'), 'MobilityItem'),
    cleverTap: { name: 'Mobility item detail' },
  },
  [LOGGED.MOBILITY_CART]: {
    component: lazyScreen(() => import('./MobilityCart'), 'MobilityCart'),
    cleverTap: { name: 'Mobility cart', registerScreenView: true },
    featureFlags: {
      mapFlags: (flags) => ({
        ...flags.mobilityCartPayment,
        paymentOptions: { ...flags.mobilityCartPayment.paymentOptions, prepaid: canUsePrepaid(flags) },
      }),
    },
  },
  [LOGGED.MOBILITY_CART_IN_PROGRESS]: {
    component: lazyScreen(() => import('./MobilityCartInProgress'), 'MobilityCartInProgress'),
    isOverlay: true,
    cleverTap: { name: 'Mobility cart payment in progress', registerScreenView: true },
  },
  [LOGGED.MOBILITY_RECEIPT]: {
    component: lazyScreen(() => import('./MobilityReceipt'), 'MobilityReceipt'),
    cleverTap: { name: 'Mobility receipt', registerScreenView: true },
    featureFlags: { mapFlags: ({ history }) => ({ showReceipt: history.detail }) },
  },
  [LOGGED.DEFFERED_PAYMENT_SELECTOR]: {
    component: lazyScreen(() => import('./DefferedPaymentsSelector'), 'DefferedPaymentsSelector'),
    cleverTap: { name: 'Deffered payment options', registerScreenView: true },
  },
});
