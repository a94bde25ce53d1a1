import { Directory, Promotions } from '@/screens/plaza/public';

import { type ParkingFlags } from './rules';

/** What the shops of a parking offer. */
export const OFFERS = [
  {
    refreshKey: 'refreshPromotions',
    isVisible: ({ promotionsVisible }: ParkingFlags) => promotionsVisible,
    isActive: ({ promotionsActive }: ParkingFlags) => promotionsActive,
    Carousel: Promotions,
    /** The size of a card in the skeleton. */
    card: { width: 280, height: 158 },
  },
  {
    refreshKey: 'refreshDirectory',
    isVisible: ({ directoryVisible }: ParkingFlags) => directoryVisible,
    isActive: ({ directoryActive }: ParkingFlags) => directoryActive,
    Carousel: Directory,
    card: { width: 160, height: 100 },
  },
] as const;
