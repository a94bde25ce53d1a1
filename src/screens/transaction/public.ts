export {
  ErrorLoadingCartSCD,
  LoadingSCD,
  MainCartContainerSCD,
  TICKET_MARGIN,
  ticketHeight,
} from './exit/DigitalTicketFrame';
export { REFUND_METHOD_KEYS } from './progress/stages';
export { type CartFlags, getCartFlags, TYPE_SUMMARY } from './cart/cartRules';
export { CartSectionDivider } from './cart/CartSectionDivider';
export { PaymentSummary, type PaymentSummaryProps } from './cart/PaymentSummary';
export { PaymentSummaryFooter, type PaymentSummaryFooterProps } from './cart/PaymentSummaryFooter';
export { METHOD_NAMES } from './cart/paymentKinds';
export { isTurnedDown, sendPayment } from './cart/sendPayment';
