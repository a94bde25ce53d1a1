import { AccessibilityInfo, type FocusEvent, type View } from 'react-native';

/** Phones pass over what can't be seen. */
export const isFocusBelow = (_event: FocusEvent) => false;

/** A screen reader goes on from here. */
export const leadFocus = (view: View) => AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
