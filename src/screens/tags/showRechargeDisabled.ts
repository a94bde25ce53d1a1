import { showFeatureDisabled } from '@/core/dialogs';
import { gate } from '@/navigation/registry';

export const TAG_RECHARGES = gate(
  ({ rechargeTagPayment }) => rechargeTagPayment.canPay,
  'tagRechargePayment.cantRecharge',
);

export const showRechargeDisabled = () => showFeatureDisabled(TAG_RECHARGES.disabledOverlay());
