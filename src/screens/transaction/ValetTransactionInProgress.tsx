export { ScreenToCome as ValetTransactionInProgress } from '@/navigation/ScreenToCome';
