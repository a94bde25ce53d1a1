export { HeaderRow } from './headers/HeaderRow';
export { LogoHeader } from './headers/LogoHeader';
export { isTicketExpired, PARKING_TRANSACTION_START } from './sheet/layout';
export { SheetScroll } from './sheet/SheetScroll';
export { leaveValetCart, lowerTicket } from './sheet/wayBack';
export { LocationPillMain } from './LocationPillMain';
export { useLocation } from './useLocation';
export { HelpButton } from './errors/ErrorButtons';
export { checkErrorHelper } from './tickets/scanErrors';
