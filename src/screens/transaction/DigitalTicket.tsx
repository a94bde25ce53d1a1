export { ScreenToCome as DigitalTicket } from '@/navigation/ScreenToCome';
