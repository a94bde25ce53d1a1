import { isMethodOn } from '@/core/cart/methods';
import { type FeatureFlags } from '@/core/store/featureFlags';

/** Only cards pay for a plan. */
export const primeFlags = ({ prime, payments }: FeatureFlags) => ({
  ...prime,
  canSubscribe: prime.canSubscribe && isMethodOn('CARD', { payments }),
});
