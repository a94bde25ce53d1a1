export { ScreenToCome as ValetTransactionHeader } from '@/navigation/ScreenToCome';
