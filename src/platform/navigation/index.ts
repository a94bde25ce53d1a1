export { NavigationHost } from './Host';
export { useAppear, useBack, useHold } from './hooks';
export { navigation } from './service';
export type * from './types';
