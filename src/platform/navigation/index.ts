export { NavigationHost } from './Host';
export {
  hasAppeared,
  ScreenContext,
  useAppear,
  useAppearOrResume,
  useBack,
  useHold,
  useInView,
  useReturn,
} from './hooks';
export { navigation } from './service';
export type * from './types';
