import { type Ref } from 'react';
import { type StyleProp, type ViewStyle } from 'react-native';

/** What steers an animation that is on screen. */
export interface AnimationHandle {
  play(): void;
  /** Stops and shows the first picture. */
  reset(): void;
}

export interface AnimationProps {
  /** A vector animation document, as `require` gives it. */
  source: object;
  autoPlay?: boolean;
  loop?: boolean;
  /** The last picture of an animation that doesn't loop is there. */
  onFinish?(): void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<AnimationHandle>;
}
