export { NavigationHost } from './Host';
export { ScreenContext, useAppear, useBack, useHold, useInView } from './hooks';
export { navigation } from './service';
export type * from './types';
