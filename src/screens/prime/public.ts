export { type PaymentFailedRequest, usePaymentFailedDialog } from './paymentFailed';
export { onErrorPrimePayment, onSuccessPrimePayment } from './primePayment';
export { useAwaitedPlan } from './useAwaitedPlan';
