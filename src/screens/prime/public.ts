export { usePaymentFailedDialog } from './usePaymentFailedDialog';
export { onErrorPrimePayment, onSuccessPrimePayment } from './paymentNews';
export { useAwaitedPlan } from './useAwaitedPlan';
