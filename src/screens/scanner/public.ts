export { LogoHeader } from './headers';
export {
  getHomeStart,
  HEADER_ENTER_DURATION,
  HEADER_EXIT_DURATION,
  isTicketExpired,
  PARKING_TRANSACTION_START,
} from './sheet/layout';
export { LocationPillMain } from './LocationPillMain';
export { useLocation } from './useLocation';
export { HelpButton } from './errors/ErrorButtons';
export { checkErrorHelper } from './tickets/scanErrors';
