import { type ComponentType } from 'react';

import { type Establishment } from '@/core/scanner';

import { type ParkingFlags } from './rules';
import { type RefreshProps } from './sectionRefresh';

/** What a carousel of a parking's offers receives. */
export interface OffersProps extends Partial<RefreshProps> {
  componentId: string;
  currentTab: string;
  appState: string;
  establishment: Establishment;
  /** False: it shows that it is out of service. */
  active: boolean;
  cleverTapName?: string | null;
}

interface Offers {
  refreshKey: 'refreshPromotions' | 'refreshDirectory';
  isVisible(flags: ParkingFlags): boolean;
  isActive(flags: ParkingFlags): boolean;
  /** Nothing is drawn for offers that have no carousel. */
  Carousel?: ComponentType<OffersProps>;
}

export const OFFERS: Offers[] = [
  {
    refreshKey: 'refreshPromotions',
    isVisible: ({ promotionsVisible }) => promotionsVisible,
    isActive: ({ promotionsActive }) => promotionsActive,
  },
  {
    refreshKey: 'refreshDirectory',
    isVisible: ({ directoryVisible }) => directoryVisible,
    isActive: ({ directoryActive }) => directoryActive,
  },
];
