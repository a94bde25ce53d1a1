/** A browser's gestures need nothing around them, and the first screen has none: their code can come later. */
export { View as GestureRoot } from 'react-native';
