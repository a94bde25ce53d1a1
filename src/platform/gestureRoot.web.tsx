/** Browsers need no root for gestures. So the first screen, which has none, loads without their library. */
export { View as GestureRoot } from 'react-native';
