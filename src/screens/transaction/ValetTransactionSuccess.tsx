export { ScreenToCome as ValetTransactionSuccess } from '@/navigation/ScreenToCome';
