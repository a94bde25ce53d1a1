import { type FeatureFlags } from '@/core/store/featureFlags/defaults';

/** Whether the wallet may pay a part of fines and tenures now. */
export const canUsePrepaid = ({ payments, mobilityCartPayment }: FeatureFlags) =>
  payments.prepaid.active && mobilityCartPayment.paymentOptions.prepaid;
