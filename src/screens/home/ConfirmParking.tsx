export { ScreenToCome as ConfirmParking } from '@/navigation/ScreenToCome';
