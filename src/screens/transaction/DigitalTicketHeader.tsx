export { ScreenToCome as DigitalTicketHeader } from '@/navigation/ScreenToCome';
