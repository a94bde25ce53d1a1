import { LinearGradient } from 'expo-linear-gradient';
import { Children, cloneElement, isValidElement, type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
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

export interface SkeletonLoaderProps {
  /** Plain boxes of the size of what is to come. */
  children?: ReactNode;
  /** How long the light takes to cross, in ms. */
  speed?: number;
  backgroundColor?: string;
  highlightColor?: string;
}

/** The boxes that hold no others are the ones to see. */
const tint = (nodes: ReactNode, backgroundColor: string): ReactNode =>
  Children.map(nodes, (node) => {
    if (!isValidElement<ViewProps>(node)) return node;
    const { children, style } = node.props;
    return Children.count(children)
      ? cloneElement(node, undefined, tint(children, backgroundColor))
      : cloneElement(node, { style: [{ backgroundColor }, style] });
  });

export function SkeletonLoader({
  children,
  speed = 1500,
  backgroundColor = '#E6E6E9',
  highlightColor = '#F8F8F9',
}: SkeletonLoaderProps) {
  const [width, setWidth] = useState(0);
  const sweep = useSharedValue(0);

  useEffect(() => {
    const across = withTiming(1, {
      duration: speed,
      easing: Easing.linear,
      reduceMotion: ReduceMotion.Never,
    });
    sweep.value = 0;
    sweep.value = withRepeat(across, -1, false, undefined, ReduceMotion.Never);
    return () => cancelAnimation(sweep);
  }, [speed, sweep]);

  const light = useAnimatedStyle(() => ({ transform: [{ translateX: (sweep.value * 2 - 1) * width }] }));
  return (
    <View
      role="progressbar"
      aria-label={t('common.loading')}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={styles.frame}
    >
      {tint(children, backgroundColor)}
      <Animated.View style={[StyleSheet.absoluteFill, styles.light, light]}>
        <LinearGradient
          style={styles.fill}
          colors={[`${highlightColor}00`, `${highlightColor}CC`, `${highlightColor}00`]}
          start={[0, 0.5]}
          end={[1, 0.5]}
        />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  light: { pointerEvents: 'none' },
  fill: { flex: 1 },
});
