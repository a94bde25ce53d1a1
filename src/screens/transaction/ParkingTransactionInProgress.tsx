export { ScreenToCome as ParkingTransactionInProgress } from '@/navigation/ScreenToCome';
