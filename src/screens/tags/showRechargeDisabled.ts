import { showFeatureDisabled } from '@/core/dialogs';

export const showRechargeDisabled = () =>
  showFeatureDisabled({
    title: 'tagRechargePayment.cantRecharge.title',
    legend: 'tagRechargePayment.cantRecharge.legend',
  });
