import { type FeatureFlags } from '@/core/store/featureFlags/defaults';
import { gate } from '@/navigation/registry';

/** Whether the wallet may pay a part of fines and tenures now. */
export const canUsePrepaid = ({ payments, mobilityCartPayment }: FeatureFlags) =>
  payments.prepaid.active && mobilityCartPayment.paymentOptions.prepaid;

export const MOBILITY_PAYMENTS = gate(
  ({ mobilityCartPayment }) => mobilityCartPayment.canPay,
  'mobilityCartPayment.cantPay',
);
