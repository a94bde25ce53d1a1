export { ScreenToCome as MainParkingTransaction } from '@/navigation/ScreenToCome';
