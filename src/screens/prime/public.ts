export { type PaymentFailedRequest, usePaymentFailedDialog } from './paymentFailed';
