import { type StyleProp, StyleSheet, type TransformsStyle, type ViewStyle } from 'react-native';
import Animated, { interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';

import { Colors, MIDDLE } from '@/theme';

type Transforms = Exclude<TransformsStyle['transform'], string | undefined>;

/** Applies the transformations around a point that is given relative to the view's centre. */
export function transformOrigin(
  { x, y }: { x: number; y: number },
  ...transformations: Transforms
): Transforms {
  'worklet';
  return [{ translateX: x }, { translateY: y }, ...transformations, { translateX: -x }, { translateY: -y }];
}

const SNAP_POINTS = [0, 1, 2];

function Stroke({ index, side }: { index: SharedValue<number>; side: 'left' | 'right' }) {
  const way = side === 'left' ? 1 : -1;
  const turning = useAnimatedStyle(() => {
    const y = interpolate(index.value, SNAP_POINTS, [-1, 0, 1], 'clamp');
    const degrees = way * interpolate(index.value, SNAP_POINTS, [-30, 0, 30], 'clamp');
    const rotate = `${(degrees * Math.PI) / 180}rad`;
    return { transform: transformOrigin({ x: 0, y }, { rotate }, { translateX: -5 * way }) };
  });
  return <Animated.View style={[styles.stroke, styles[side], turning]} />;
}

/** The handle of a sheet with three snap points: an arrow that shows which way the sheet can move. */
export function BottomHandle({
  animatedIndex,
  style,
}: {
  animatedIndex: SharedValue<number>;
  style?: StyleProp<ViewStyle>;
}) {
  const corners = useAnimatedStyle(() => {
    const radius = interpolate(animatedIndex.value, [1, 2], [20, 0], 'clamp');
    return { borderTopLeftRadius: radius, borderTopRightRadius: radius };
  });
  return (
    <Animated.View renderToHardwareTextureAndroid style={[styles.bar, style, corners]}>
      <Stroke index={animatedIndex} side="left" />
      <Stroke index={animatedIndex} side="right" />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bar: {
    ...MIDDLE,
    paddingVertical: 14,
    borderBottomWidth: 1,
    borderBottomColor: Colors.White,
    backgroundColor: Colors.White,
  },
  stroke: { position: 'absolute', width: 10, height: 4, backgroundColor: Colors.Gray },
  left: { borderTopStartRadius: 2, borderBottomStartRadius: 2 },
  right: { borderTopEndRadius: 2, borderBottomEndRadius: 2 },
});
