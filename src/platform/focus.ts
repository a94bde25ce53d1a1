import { type FocusEvent } from 'react-native';

/** Phones pass over what can't be seen. */
export const isFocusBelow = (_event: FocusEvent) => false;
