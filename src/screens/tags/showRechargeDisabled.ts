import { showFeatureDisabled } from '@/navigation/dialogs';

export const showRechargeDisabled = () =>
  showFeatureDisabled({
    title: 'tagRechargePayment.cantRecharge.title',
    legend: 'tagRechargePayment.cantRecharge.legend',
  });
