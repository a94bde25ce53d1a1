import { type ReactNode } from 'react';
import { Pressable, type PressableProps } from 'react-native';
import Animated from 'react-native-reanimated';

import { HitArea } from './HitArea';
import { press, type PressProps, type PressStyle } from './press';

const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

export interface TouchableNoFeedBackProps
  extends Omit<PressableProps, 'onPress' | 'style' | 'children'>, Omit<PressProps, 'checkForRarivIrizozuro'> {
  children?: ReactNode;
  style?: PressStyle;
}

export function TouchableNoFeedBack({
  children,
  onPress,
  cleverTap,
  isButton,
  featureFlagDisabled,
  featureFlagDisabledPress,
  ...rest
}: TouchableNoFeedBackProps) {
  const action = { onPress, cleverTap, isButton, featureFlagDisabled, featureFlagDisabledPress };
  return (
    <AnimatedPressable role="button" {...rest} onPress={() => press(action)}>
      <HitArea slop={rest.hitSlop} />
      {children}
    </AnimatedPressable>
  );
}
