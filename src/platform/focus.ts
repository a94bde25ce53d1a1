import { AccessibilityInfo, type FocusEvent, type View } from 'react-native';

/** Phones pass over what can't be seen. */
export const isFocusBelow = (_event: FocusEvent) => false;

/** A screen reader goes on from here. */
export const land = (view: View) => AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
export const leadFocus = land;

/** Phones don't tell what is being read. */
export const rememberFocus = () => () => undefined;
