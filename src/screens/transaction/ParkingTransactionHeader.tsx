export { ScreenToCome as ParkingTransactionHeader } from '@/navigation/ScreenToCome';
