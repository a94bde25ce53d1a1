export { ScreenToCome as LocationPermission } from '@/navigation/ScreenToCome';
