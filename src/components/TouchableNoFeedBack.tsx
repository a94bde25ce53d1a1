import { type ReactNode } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';

import { HitArea } from './HitArea';
import { press, type PressProps } from './press';

const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

export interface TouchableNoFeedBackProps
  extends Omit<PressableProps, 'onPress' | 'style' | 'children'>, Omit<PressProps, 'checkForRarivIrizozuro'> {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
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
