export { ScreenToCome as ActionsHeader } from '@/navigation/ScreenToCome';
