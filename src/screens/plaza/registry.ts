import { SCREENS_CONSTANTS, TABS_STACKS } from '@/core/screens';
import { lazyScreen } from '@/navigation/lazyScreen';
import { queryProps } from '@/navigation/links';
import { activeGate, declareScreens, gate } from '@/navigation/registry';

const { LOGGED } = SCREENS_CONSTANTS;

export const plazaScreens = declareScreens({
  [LOGGED.PROMOTIONS]: {
    component: lazyScreen(() => import('./PromotionsList'), 'PromotionsList'),
    deepLink: { name: ['promotions'], tab: TABS_STACKS.SCANNER, passProps: queryProps('establishmentId') },
    cleverTap: { name: 'Promotions', registerScreenView: true },
    featureFlags: {
      ...gate(({ promotions }) => promotions.active && promotions.visible),
      mapFlags: ({ promotions }) => ({ active: promotions.active }),
    },
  },
  [LOGGED.PROMOTION_VIEW]: {
    component: lazyScreen(() => import('./PromotionView'), 'PromotionView'),
    deepLink: { name: ['promotion'], tab: TABS_STACKS.SCANNER, passProps: queryProps('promotionId') },
    cleverTap: { name: 'Promotion detail', registerScreenView: true },
    featureFlags: activeGate(({ promotions }) => promotions.promotionDetail),
  },
  [LOGGED.PARKING_DIRECTORY]: {
    component: lazyScreen(() => import('./ParkingDirectory'), 'ParkingDirectory'),
    deepLink: { name: ['directory', 'directorio'], passProps: queryProps('establishmentId') },
    cleverTap: { name: 'Parking directory', registerScreenView: true },
    featureFlags: {
      ...gate(({ parkingDirectory }) => parkingDirectory.active && parkingDirectory.visible),
      mapFlags: ({ parkingDirectory }) => ({ active: parkingDirectory.active }),
    },
  },
  [LOGGED.PARKING_DIRECTORY_STORE]: {
    component: lazyScreen(() => import('./ParkingDirectoryStore'), 'ParkingDirectoryStore'),
    hasDarkTop: true,
    deepLink: { name: ['directory/store', 'directorio/tienda'], passProps: queryProps('localId') },
    cleverTap: { name: 'Parking store', registerScreenView: true },
    featureFlags: activeGate(({ parkingDirectory }) => parkingDirectory.storeDetail),
  },
});
