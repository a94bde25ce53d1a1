export { ScreenToCome as Home } from '@/navigation/ScreenToCome';
