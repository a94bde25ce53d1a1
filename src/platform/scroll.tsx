/** Given to a scroll view or a list as its `refreshControl`. */
export { RefreshControl } from 'react-native';

/** Cuts off what is outside. Nothing brings that into view, not even a field there that takes the focus. */
export const clipped = { overflow: 'hidden' } as const;
