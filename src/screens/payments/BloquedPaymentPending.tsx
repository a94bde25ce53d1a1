export { ScreenToCome as BloquedPaymentPending } from '@/navigation/ScreenToCome';
