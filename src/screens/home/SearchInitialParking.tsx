export { ScreenToCome as SearchInitialParking } from '@/navigation/ScreenToCome';
