import { type FocusEvent } from 'react-native';

/** Phones pass over what can't be seen. */
export const isFocusOutOfSight = (_event: FocusEvent) => false;
