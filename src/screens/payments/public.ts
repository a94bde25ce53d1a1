export {
  APPLE_PAY_CONEKTA_ERROR,
  APPLE_PAY_PROCESSOR,
  type ApplePayOptions,
  type ApplePayResult,
  loadStripe,
  PAY_STATUS,
  type PayStatus,
  STRIPE_ERROR,
  useApplePay,
} from './applePay';
export { checkApplePaySupport } from './applePaySupport';
export { BloquedPaymentPendingComponent } from './BloquedPaymentPendingComponent';
export { BloquedUserComponent } from './BloquedUserComponent';
export { CARD_STATUS, useCreditCard } from './blockedCard';
export { type CartPaymentFlags } from './flags';
export {
  type ManagedMethod,
  useOnManageCartPaymentMethod,
  useOnNewPaymentMethod,
  useOnNoPaymentMethodCart,
  useOnPaymentMethodDeleted,
} from './keepMethod';
export {
  chooseMethod,
  getCreditCardMethod,
  getMethodHook,
  initialPaymentMethodVars,
  type MethodOptions,
  NO_METHOD,
  type PaymentMethodVars,
  type PaymentOptionsFlags,
} from './method';
export { MethodLogo } from './MethodLogo';
export { PaymentButton, type PaymentButtonProps } from './PaymentButton';
export { PaymentMethodCard, type PaymentMethodCardProps } from './PaymentMethodCard';
export { PaymentMethodRender } from './PaymentMethodRender';
export { showApplePayNotConfig } from './showApplePayNotConfig';
export { useCheckUserStatus } from './userStatus';
