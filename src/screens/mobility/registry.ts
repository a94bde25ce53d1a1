import { type ScreenRegistryEntry, SCREENS_CONSTANTS, TABS_STACKS } from '@/core/screens';
import { lazyScreen } from '@/navigation/lazyScreen';
import { activeGate } from '@/navigation/registry';

const { LOGGED } = SCREENS_CONSTANTS;

/** Screens still to come; each gets its own loader in its entry. */
const toCome = lazyScreen(() => import('@/navigation/ScreenToCome'), 'ScreenToCome');

export const mobilityScreens: ScreenRegistryEntry[] = [
  {
    name: LOGGED.MOBILITY,
    component: toCome,
    deepLink: { name: ['mobility'], tab: TABS_STACKS.PASE, noPush: true },
    cleverTap: { name: 'Mobility', registerScreenView: true },
    uxCam: { name: 'Mobility' },
    featureFlags: activeGate(({ tabs }) => tabs.mobility),
  },
  {
    name: LOGGED.MOBILITY_EXPAND_GARAGE,
    component: toCome,
    cleverTap: { name: 'Mobility expand garage form', registerScreenView: true },
  },
  {
    name: LOGGED.MOBILITY_ADD_CAR,
    component: toCome,
    isOverlay: true,
    cleverTap: { name: 'Mobility add/edit car form', registerScreenView: true },
  },
  {
    name: LOGGED.MOBILITY_ADD_FIRST_CAR,
    component: toCome,
    isOverlay: true,
    cleverTap: { name: 'Mobility add first car form', registerScreenView: true },
  },
  {
    name: LOGGED.MOBILITY_ADDED_CAR_SUCCESS,
    component: toCome,
    isOverlay: true,
    cleverTap: { name: 'Mobility add car success' },
  },
  {
    name: LOGGED.MOBILITY_PROMOTIONAL_MODAL,
    component: toCome,
    isOverlay: true,
    cleverTap: { name: 'Mobility promotion modal' },
  },
  {
    name: LOGGED.MOBILITY_FINES,
    component: toCome,
    deepLink: { name: ['fines'], tab: TABS_STACKS.PASE },
    cleverTap: { name: 'Mobility fines', registerScreenView: true },
  },
  { name: LOGGED.MOBILITY_FINES_INFO, component: toCome, cleverTap: { name: 'Mobility fine detail' } },
  {
    name: LOGGED.MOBILITY_TENURES,
    component: toCome,
    cleverTap: { name: 'Mobility tenures', registerScreenView: true },
  },
  {
    name: LOGGED.MOBILITY_THEFT_REPORT,
    component: toCome,
    cleverTap: { name: 'Mobility theft reports', registerScreenView: true },
  },
  { name: LOGGED.MOBILITY_ITEMS_LIST, component: toCome, cleverTap: { name: 'Mobility items list' } },
  { name: LOGGED.MOBILITY_ITEM, component: toCome, cleverTap: { name: 'Mobility item detail' } },
  {
    name: LOGGED.MOBILITY_CART,
    component: toCome,
    cleverTap: { name: 'Mobility cart', registerScreenView: true },
    featureFlags: {
      mapFlags: ({ payments, mobilityCartPayment }) => ({
        ...mobilityCartPayment,
        paymentOptions: {
          ...mobilityCartPayment.paymentOptions,
          prepaid: payments.prepaid.active && mobilityCartPayment.paymentOptions.prepaid,
        },
      }),
    },
  },
  {
    name: LOGGED.MOBILITY_CART_IN_PROGRESS,
    component: toCome,
    isOverlay: true,
    cleverTap: { name: 'Mobility cart payment in progress', registerScreenView: true },
  },
  {
    name: LOGGED.MOBILITY_RECEIPT,
    component: toCome,
    cleverTap: { name: 'Mobility receipt', registerScreenView: true },
    featureFlags: { mapFlags: ({ history }) => ({ showReceipt: history.detail }) },
  },
  {
    name: LOGGED.DEFFERED_PAYMENT_SELECTOR,
    component: toCome,
    cleverTap: { name: 'Deffered payment options', registerScreenView: true },
  },
];
