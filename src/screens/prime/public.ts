export { type PaymentFailedRequest, usePaymentFailedDialog } from './paymentFailed';
export { BenefitsRender as PrimeBenefitsRender } from './BenefitsRender';
export { ZuvelPrimeRestrictionsSheet as PrimeRestrictionsSheet } from './restrictions';
