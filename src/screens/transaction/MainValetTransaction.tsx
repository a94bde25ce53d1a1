export { ScreenToCome as MainValetTransaction } from '@/navigation/ScreenToCome';
