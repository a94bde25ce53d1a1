export { ScreenToCome as ParkingTransactionPriceVerifyError } from '@/navigation/ScreenToCome';
