import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  interpolate,
  ReduceMotion,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';

import { t } from '@/i18n';
import { Colors } from '@/theme';

import { Logo } from './Logo';

function Ripple({ beat, size, delay }: { beat: SharedValue<number>; size: number; delay: number }) {
  const spreading = useAnimatedStyle(() => {
    const part = (beat.value + delay) % 1;
    return { opacity: 0.35 * (1 - part), transform: [{ scale: 0.3 + 0.7 * part }] };
  });
  return <Animated.View style={[styles.ripple, { borderRadius: size / 2 }, spreading]} />;
}

/** The logo, alive while something large loads; a caption can stand under it. */
export function LogoLoader({ children, size = 220 }: { children?: ReactNode; size?: number }) {
  const beat = useSharedValue(0);

  useEffect(() => {
    const round = withTiming(1, { duration: 1800, easing: Easing.linear, reduceMotion: ReduceMotion.Never });
    beat.value = withRepeat(round, -1, false, undefined, ReduceMotion.Never);
    return () => cancelAnimation(beat);
  }, [beat]);

  const hop = useAnimatedStyle(() => ({
    transform: [{ translateY: interpolate(beat.value, [0, 0.2, 0.4, 1], [0, -0.05 * size, 0, 0]) }],
  }));
  return (
    <View style={styles.screen}>
      <View
        role="progressbar"
        aria-label={t('common.loading')}
        style={[styles.stage, { width: size, height: size }]}
      >
        <Ripple beat={beat} size={size} delay={0} />
        <Ripple beat={beat} size={size} delay={0.5} />
        <Animated.View style={hop}>
          <Logo size={size * 0.4} />
        </Animated.View>
      </View>
      <View style={styles.caption}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  stage: { alignItems: 'center', justifyContent: 'center' },
  ripple: { position: 'absolute', width: '100%', height: '100%', backgroundColor: Colors.DarkCyan },
  caption: { marginTop: -32 },
});
