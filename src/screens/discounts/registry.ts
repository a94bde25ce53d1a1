import { type ScreenRegistryEntry, SCREENS_CONSTANTS, TABS_STACKS } from '@/core/screens';
import { lazyScreen } from '@/navigation/lazyScreen';
import { queryProps } from '@/navigation/links';
import { activeGate, gate } from '@/navigation/registry';

const { LOGGED } = SCREENS_CONSTANTS;

/** Screens still to come; each gets its own loader in its entry. */
const toCome = lazyScreen(() => import('@/navigation/ScreenToCome'), 'ScreenToCome');

export const discountsScreens: ScreenRegistryEntry[] = [
  {
    name: LOGGED.PROMOTIONS,
    component: toCome,
    deepLink: { name: ['promotions'], tab: TABS_STACKS.SCANNER },
    cleverTap: { name: 'Promotions', registerScreenView: true },
    featureFlags: {
      ...gate(({ promotions }) => promotions.active && promotions.visible),
      mapFlags: ({ promotions }) => ({ active: promotions.active }),
    },
  },
  {
    name: LOGGED.PROMOTION_VIEW,
    component: toCome,
    deepLink: { name: ['promotion'], tab: TABS_STACKS.SCANNER },
    cleverTap: { name: 'Promotion detail', registerScreenView: true },
    featureFlags: activeGate(({ promotions }) => promotions.promotionDetail),
  },
  {
    name: LOGGED.DISCOUNTS,
    component: lazyScreen(() => import('./Discounts'), 'Discounts'),
    deepLink: {
      name: ['discounts'],
      tab: TABS_STACKS.PAYMENTS,
      passProps: queryProps('code'),
    },
    cleverTap: { name: 'Discounts', registerScreenView: true },
    featureFlags: {
      ...gate(({ discounts }) => discounts.active, 'discounts.main'),
      mapFlags: ({ discounts }) => discounts,
    },
  },
  {
    name: LOGGED.PARKING_DIRECTORY,
    component: toCome,
    deepLink: { name: ['directory', 'directorio'], passProps: queryProps('establishmentId') },
    cleverTap: { name: 'Parking directory', registerScreenView: true },
    featureFlags: {
      ...gate(({ parkingDirectory }) => parkingDirectory.active && parkingDirectory.visible),
      mapFlags: ({ parkingDirectory }) => ({ active: parkingDirectory.active }),
    },
  },
  {
    name: LOGGED.PARKING_DIRECTORY_STORE,
    component: toCome,
    deepLink: { name: ['directory/store', 'directorio/tienda'], passProps: queryProps('localId') },
    cleverTap: { name: 'Parking store', registerScreenView: true },
    featureFlags: activeGate(({ parkingDirectory }) => parkingDirectory.storeDetail),
  },
  {
    name: LOGGED.SURVEY_OVERLAY,
    component: lazyScreen(() => import('./growth/Survey'), 'Survey'),
    isOverlay: true,
  },
];
