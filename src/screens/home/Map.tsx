export { ScreenToCome as Map } from '@/navigation/ScreenToCome';
