import { type ScreenRegistryEntry, SCREENS_CONSTANTS } from '@/core/screens';
import { lazyScreen } from '@/navigation/lazyScreen';
import { activeGate, type Twin } from '@/navigation/registry';

const { LOGGED } = SCREENS_CONSTANTS;

const rateTransaction = lazyScreen(() => import('./RateTransaction'), 'RateTransaction');

const screenRateTransaction = (isOverlay = false): Twin<typeof rateTransaction> => ({
  component: rateTransaction,
  isOverlay,
  cleverTap: { name: 'Cart rate', registerScreenView: true },
  uxCam: { name: 'Rate experience' },
  featureFlags: activeGate(({ rate }) => rate),
});

export const ratingScreens = [
  { name: LOGGED.RATE_TRANSACTION, ...screenRateTransaction() },
  { name: LOGGED.RATE_TRANSACTION_OVERLAY, ...screenRateTransaction(true) },
  {
    name: LOGGED.RATE_CONFIRMATION,
    component: lazyScreen(() => import('./Confirmation'), 'Confirmation'),
    cleverTap: { name: 'Rate cart success' },
    uxCam: { name: 'Rate experience' },
  },
] satisfies ScreenRegistryEntry[];
