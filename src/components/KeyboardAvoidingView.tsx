import { type ReactNode, useEffect } from 'react';
import Animated, {
  cancelAnimation,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';

import { useKeyboardHeight } from '@/core/device';
import { navigation } from '@/platform/navigation';

interface KeyboardAvoidingViewProps {
  children?: ReactNode;
  /** How far above its place the block rests. */
  bottom?: number;
  /** No tab bar lies under an overlay. */
  isOverlay?: boolean;
}

/** Keeps a block at the bottom of a screen, as a rule its main button, above the keyboard. */
export function KeyboardAvoidingView({ children, bottom = 0, isOverlay = false }: KeyboardAvoidingViewProps) {
  const keyboard = useKeyboardHeight();
  const tabBar = isOverlay ? 0 : navigation.constants().bottomTabsHeight;
  const shift = useSharedValue(bottom);
  const target = keyboard > 0 ? tabBar - keyboard - 16 : -bottom;

  useEffect(() => {
    shift.value = withTiming(target, { duration: 150, reduceMotion: ReduceMotion.Never });
    return () => cancelAnimation(shift);
  }, [shift, target]);

  const motion = useAnimatedStyle(() => ({ transform: [{ translateY: shift.value }] }));
  return <Animated.View style={motion}>{children}</Animated.View>;
}
