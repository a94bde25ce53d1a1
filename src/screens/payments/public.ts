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
} from './methods/applePay';
export { BloquedPaymentPendingComponent } from './debts/BloquedPaymentPendingComponent';
export { DEBT_ENDED, endDebt } from './debts/endDebt';
export { BloquedUserComponent } from './debts/BloquedUserComponent';
export { CARD_STATUS } from '@/core/cart/cards';
export { useCreditCard } from './cards/blockedCard';
export { type CartPaymentFlags } from './flags';
export {
  type ManagedMethod,
  useOnManageCartPaymentMethod,
  useOnNewPaymentMethod,
  useOnNoPaymentMethodCart,
  useOnPaymentMethodDeleted,
} from './methods/keepMethod';
export {
  chooseMethod,
  getCreditCardMethod,
  getMethodHook,
  initialPaymentMethodVars,
  type MethodOptions,
  NO_METHOD,
  type PaymentMethodVars,
  type PaymentOptionsFlags,
  useCurrentMethod,
} from './methods/method';
export { MethodLogo } from './methods/MethodLogo';
export { PaymentButton, type PaymentButtonProps } from './methods/PaymentButton';
export { PaymentMethodCard, type PaymentMethodCardProps } from './methods/PaymentMethodCard';
export { PaymentMethodRender } from './methods/PaymentMethodRender';
export { OxxoLogo, SpeiLogo } from './wallet/prepaidOptions';
export { showApplePayNotConfig } from './methods/showApplePayNotConfig';
export { useCheckUserStatus } from './debts/userStatus';
