export {
  ErrorLoadingCartSCD,
  LoadingSCD,
  MainCartContainerSCD,
  type StoredDigitalTicket,
  ticketFrame,
} from './exit/DigitalTicketFrame';
export { CartSectionDivider } from './cart/CartSectionDivider';
export { sendPayment } from './cart/sendPayment';
export { refusalOf } from './progress/stages';
export { tellRefunded } from './cart/paymentNotices';
export { ChargedInVain, RefundChoice, RefundRequest } from './progress/RefundButtons';
export { useRefund } from './progress/useRefund';
