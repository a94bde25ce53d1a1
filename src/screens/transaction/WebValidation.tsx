export { ScreenToCome as WebValidation } from '@/navigation/ScreenToCome';
