import { type ComponentType } from 'react';

import { type TransactionState } from '@/core/store/initialState';
import { lazyScreen } from '@/navigation/lazyScreen';

/** Covers the screen when a cart's fare could not be verified. */
export const PriceVerifyError = lazyScreen(
  () => import('../transaction/ParkingTransactionPriceVerifyError'),
  'ParkingTransactionPriceVerifyError',
) as unknown as ComponentType<{ transaction: TransactionState; onClose(): void }>;
