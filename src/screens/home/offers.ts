import { Directory, Promotions } from '@/screens/plaza/public';

import { type ParkingFlags } from './rules';

/** What the shops of a parking offer. */
export const OFFERS = [
  {
    refreshKey: 'refreshPromotions',
    isVisible: ({ promotionsVisible }: ParkingFlags) => promotionsVisible,
    isActive: ({ promotionsActive }: ParkingFlags) => promotionsActive,
    Carousel: Promotions,
  },
  {
    refreshKey: 'refreshDirectory',
    isVisible: ({ directoryVisible }: ParkingFlags) => directoryVisible,
    isActive: ({ directoryActive }: ParkingFlags) => directoryActive,
    Carousel: Directory,
  },
] as const;
