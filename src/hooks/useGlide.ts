import { useEffect } from 'react';
import {
  type EasingFunction,
  ReduceMotion,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';

interface Glide {
  /** The value at first. Without it, there is no motion until the target changes. */
  from?: number;
  delay?: number;
  easing?: EasingFunction;
}

/** A value for animated styles, which moves to its target within `duration` ms. */
export function useGlide(target: number, duration: number, { from = target, delay = 0, easing }: Glide = {}) {
  const value = useSharedValue(from);
  useEffect(() => {
    const glide = withTiming(target, {
      duration,
      ...(easing && { easing }),
      reduceMotion: ReduceMotion.Never,
    });
    value.value = delay ? withDelay(delay, glide, ReduceMotion.Never) : glide;
  }, [value, target, duration, delay, easing]);
  return value;
}
