export {
  ErrorLoadingCartSCD,
  LoadingSCD,
  MainCartContainerSCD,
  TICKET_MARGIN,
  ticketHeight,
} from './DigitalTicketFrame';
export { REFUND_METHOD_KEYS } from './stages';
export { type CartFlags, getCartFlags, TYPE_SUMMARY } from './cartRules';
export { CartSectionDivider } from './CartSectionDivider';
export { PaymentSummary, type PaymentSummaryProps } from './PaymentSummary';
export { PaymentSummaryFooter, type PaymentSummaryFooterProps } from './PaymentSummaryFooter';
export { sendPayment } from './sendPayment';
