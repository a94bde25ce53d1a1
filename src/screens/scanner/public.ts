export { LocationHeader, LogoHeader } from './headers';
export {
  DEFAULT_HAS_HEADER,
  getHomeStart,
  HEADER_ENTER_DURATION,
  HEADER_EXIT_DURATION,
  isTicketExpired,
  PARKING_TRANSACTION_START,
  PARKING_TRANSACTION_VALET_START,
} from './sheet/layout';
export { LocationPillMain } from './LocationPillMain';
export { useCameraPermission } from './useCameraPermission';
export { useLocation } from './useLocation';
export { HelpButton } from './errors/ErrorButtons';
export { checkErrorHelper } from './tickets/scanErrors';
