/** The part of the animations that gestures need: the build for browsers gives them this module in place of the whole package. */
export { default, setGestureState, useEvent, useSharedValue } from 'react-native-reanimated';
