export { ScreenToCome as ParkingTransactionDigital } from '@/navigation/ScreenToCome';
