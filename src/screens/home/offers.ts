import { type ComponentType } from 'react';

import { lazyScreen } from '@/navigation/lazyScreen';
import { type PlazaSectionProps } from '@/screens/plaza/public';

import { type ParkingFlags } from './rules';

interface Offers {
  refreshKey: 'refreshPromotions' | 'refreshDirectory';
  isVisible(flags: ParkingFlags): boolean;
  isActive(flags: ParkingFlags): boolean;
  Carousel: ComponentType<PlazaSectionProps>;
}

export const OFFERS: Offers[] = [
  {
    refreshKey: 'refreshPromotions',
    isVisible: ({ promotionsVisible }) => promotionsVisible,
    isActive: ({ promotionsActive }) => promotionsActive,
    Carousel: lazyScreen(() => import('@/screens/plaza/Promotions'), 'Promotions') as never,
  },
  {
    refreshKey: 'refreshDirectory',
    isVisible: ({ directoryVisible }) => directoryVisible,
    isActive: ({ directoryActive }) => directoryActive,
    Carousel: lazyScreen(() => import('@/screens/plaza/Directory'), 'Directory') as never,
  },
];
