export { NavigationHost } from './Host';
export { useAppear, useBack } from './hooks';
export { navigation } from './service';
export type * from './types';
