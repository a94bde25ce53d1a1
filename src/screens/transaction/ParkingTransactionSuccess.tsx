export { ScreenToCome as ParkingTransactionSuccess } from '@/navigation/ScreenToCome';
