import { SCREENS_CONSTANTS, TABS_STACKS } from '@/core/screens';
import { lazyScreen } from '@/navigation/lazyScreen';
import { queryProps } from '@/navigation/links';
import { declareScreens, gate, recordingName } from '@/navigation/registry';

const { LOGGED } = SCREENS_CONSTANTS;

export const homeScreens = declareScreens({
  [LOGGED.MAP]: {
    component: lazyScreen(() => import('./nearMap/Map'), 'Map'),
    deepLink: { name: ['mapa'], tab: TABS_STACKS.ACCOUNT },
    cleverTap: { name: 'Map', registerScreenView: true },
    uxCam: { name: 'Map' },
    featureFlags: {
      ...gate(({ nearParkingsMap }) => nearParkingsMap, 'map.main'),
      // This screen receives the flag itself, not a record.
      mapFlags: ({ nearParkingsMap }) => nearParkingsMap,
    },
  },
  [LOGGED.PARKING_DETAIL]: {
    component: lazyScreen(() => import('./ParkingDetail'), 'ParkingDetail'),
    deepLink: {
      name: ['estacionamiento'],
      tab: TABS_STACKS.SCANNER,
      passProps: queryProps('parkingId'),
    },
    cleverTap: {
      name: 'Parking detail',
      mapProps: ({ parkingId }) => (parkingId ? { parkingId } : {}),
    },
    uxCam: { name: 'Parking Profile' },
  },
  [LOGGED.ESTABLISHMENT_PICKER]: {
    component: lazyScreen(() => import('./picker/Brimla3000Picker'), 'Brimla3000Picker'),
    cleverTap: { name: 'Parking picker', registerScreenView: true },
    uxCam: { name: recordingName('Parking Picker') },
    featureFlags: {
      mapFlags: ({ limitNearParkingsBrimla }) => ({ limitNearParkingsBrimla }),
    },
  },
});
