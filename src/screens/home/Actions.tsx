export { ScreenToCome as Actions } from '@/navigation/ScreenToCome';
