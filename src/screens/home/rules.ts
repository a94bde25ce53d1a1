import { type Establishment } from '@/core/scanner';
import { type RootState } from '@/core/store';

/** Codes of a failed search for the user's parking; each has its words. */
export const LOCATION_ERRORS = {
  BACK: 'BACK',
  NO_PARKINGS: 'NO_PARKINGS',
  NO_NEAREST_PARKING: 'NO_NEAREST_PARKING',
} as const;
export type LocationError = keyof typeof LOCATION_ERRORS;

/** The parkings that offer valet parking. */
export const VALET_PARKING_IDS = [
  '5da72935954061000ee397c1',
  '6607020c1a625000125b5b35',
  '6303a75666d5c70017ff3fe8',
];

export const parkingHasValet = (parking?: Pick<Establishment, 'id'> | null) =>
  VALET_PARKING_IDS.includes(parking?.id ?? '');

export const getHomeFlags = ({ remoteConfigFeatureFlags: flags }: RootState) => ({
  actions: { active: flags.actions },
  discounts: flags.discounts.active,
  cards: flags.payments.cards.active,
  prepaid: flags.payments.prepaid.active,
  locationPillVisible: flags.scanner.home.locationPillVisible,
  canRate: flags.rate,
  quickActions: flags.scanner.home.quickActions,
  quillet: flags.quillet,
});
export type HomeFlags = ReturnType<typeof getHomeFlags>;

export const getParkingFlags = ({ remoteConfigFeatureFlags: flags }: RootState) => ({
  promotionsActive: flags.promotions.active,
  directoryActive: flags.parkingDirectory.active,
  promotionsVisible: flags.promotions.visible,
  directoryVisible: flags.parkingDirectory.visible,
  nearParkingsVisible: flags.scanner.home.nearParkingsVisible,
});
export type ParkingFlags = ReturnType<typeof getParkingFlags>;
