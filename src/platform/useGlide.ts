import { useEffect } from 'react';
import { ReduceMotion, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';

/** A value for animated styles, which glides to `target` in `duration` ms, at first from `start`. */
export function useGlide(target: number, duration: number, start = target, delay = 0) {
  const value = useSharedValue(start);
  useEffect(() => {
    const glide = withTiming(target, { duration, reduceMotion: ReduceMotion.Never });
    value.value = delay ? withDelay(delay, glide, ReduceMotion.Never) : glide;
  }, [value, target, duration, delay]);
  return value;
}
