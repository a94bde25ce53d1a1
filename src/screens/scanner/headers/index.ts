export { LocationHeader } from './LocationHeader';
export { LogoHeader } from './LogoHeader';
