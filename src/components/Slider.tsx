import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { Colors, useTheme } from '@/theme';

import { Text } from './Text';

interface SliderProps {
  steps?: readonly (string | number)[];
  /** The index of the step it starts at. */
  initialValue?: number;
  /** Receives the chosen step's index. */
  onChange?: (step: number) => unknown;
  disabled?: boolean;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

const GLIDE = { reduceMotion: ReduceMotion.Never };

function nearestStep(position: number, stepWidth: number, count: number) {
  'worklet';
  let nearest = 0;
  for (let step = 1; step < count; step++)
    if (Math.abs(step * stepWidth - position) < Math.abs(nearest * stepWidth - position)) nearest = step;
  return nearest;
}

export function Slider({
  steps = [1, 2, 3, 4, 5],
  initialValue = 0,
  onChange,
  disabled = false,
  accessibilityLabel,
  style,
}: SliderProps) {
  const { lightGray, darkGray } = useTheme().theme.text;
  const [stepWidth, setStepWidth] = useState(0);
  const [step, setStep] = useState(initialValue);
  const position = useSharedValue(0);
  const dragStart = useSharedValue(0);

  const choose = (chosen: number) => {
    setStep(chosen);
    onChange?.(chosen);
  };
  const moveBy = (change: number) => {
    const next = Math.min(Math.max(step + change, 0), steps.length - 1);
    position.value = withSpring(next * stepWidth, GLIDE);
    choose(next);
  };

  const drag = Gesture.Pan()
    .enabled(!disabled)
    .hitSlop({ horizontal: 32, vertical: 10 })
    .onStart(() => {
      dragStart.value = position.value;
    })
    .onUpdate(({ translationX }) => {
      const next = dragStart.value + translationX + 6;
      if (next > 0) position.value = next;
    })
    .onEnd(() => {
      const chosen = nearestStep(position.value, stepWidth, steps.length);
      position.value = withSpring(chosen * stepWidth, GLIDE);
      scheduleOnRN(choose, chosen);
    });

  const filled = useAnimatedStyle(() => ({ width: position.value + 11 }));
  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: position.value }] }));
  return (
    <View
      accessible
      role="slider"
      aria-label={accessibilityLabel}
      aria-valuemin={0}
      aria-valuemax={steps.length - 1}
      aria-valuenow={step}
      aria-valuetext={String(steps[step])}
      aria-disabled={disabled}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => moveBy(nativeEvent.actionName === 'increment' ? 1 : -1)}
      style={[styles.box, style]}
    >
      {steps.map((label, index) => (
        <View key={index} style={[styles.marker, { left: stepWidth * index + 4.5 }]}>
          <View style={[styles.tick, { backgroundColor: darkGray.color }]} />
          <Text predefined="Footnote" style={{ marginLeft: -3.5 * String(label).length }}>
            {label}
          </Text>
        </View>
      ))}
      <View
        style={[styles.track, { backgroundColor: lightGray.color }]}
        onLayout={({ nativeEvent }) => {
          const width = (nativeEvent.layout.width - 12) / (steps.length - 1);
          setStepWidth(width);
          position.value = withSpring(width * step, GLIDE);
        }}
      >
        <Animated.View style={[styles.filled, { opacity: disabled ? 0.2 : 0.8 }, filled]} />
      </View>
      <GestureDetector gesture={drag}>
        <Animated.View style={[styles.handle, { backgroundColor: lightGray.color }, moved]}>
          <View style={[styles.bar, { opacity: disabled ? 0.6 : 1 }]} />
        </Animated.View>
      </GestureDetector>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { height: 56, paddingTop: 12 },
  marker: { position: 'absolute', bottom: -4 },
  tick: { width: 2, height: 30 },
  track: { height: 24, borderRadius: 6 },
  filled: { height: 24, borderRadius: 6, backgroundColor: Colors.DarkCyan },
  handle: { position: 'absolute', top: 0, width: 11, height: 50, borderRadius: 4 },
  bar: { flex: 1, borderRadius: 4, backgroundColor: Colors.DarkCyan },
});
