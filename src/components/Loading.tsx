import { useEffect } from 'react';
import Animated, {
  cancelAnimation,
  Easing,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';

import { t } from '@/i18n';
import { Colors } from '@/theme';

export interface LoadingProps {
  size?: number;
  /** The turning quarter of the ring. */
  color?: string;
  otherColor?: string;
  borderWidth?: number;
}

export function Loading({
  size = 32,
  color = Colors.White,
  otherColor = Colors.DarkCyan,
  borderWidth,
}: LoadingProps) {
  const turn = useSharedValue(0);

  useEffect(() => {
    const round = withTiming(360, {
      duration: 1000,
      easing: Easing.linear,
      reduceMotion: ReduceMotion.Never,
    });
    turn.value = withRepeat(round, 200, false, undefined, ReduceMotion.Never);
    return () => cancelAnimation(turn);
  }, [turn]);

  const turning = useAnimatedStyle(() => ({ transform: [{ rotate: `${turn.value}deg` }] }));
  const ring = {
    width: size,
    height: size,
    borderRadius: size / 2,
    borderWidth: borderWidth || size * 0.1,
    borderColor: otherColor,
    borderLeftColor: color,
  };
  return <Animated.View role="progressbar" aria-label={t('common.loading')} style={[ring, turning]} />;
}
