import { type ReactElement } from 'react';
import { View } from 'react-native';

import { Colors } from '@/theme';

import { Icon, type IconName } from '../Icon';
import { Touchable } from '../Touchable';

export interface IconSide {
  /** An icon's name, or something ready to draw. */
  element?: IconName | ReactElement;
  color?: string;
  size?: number;
  onPress?: () => void;
  testID?: string;
  disabled: boolean;
  error: boolean;
}

/** What stands beside the text of a field. Without an action of its own it leaves the press to the field. */
export function SideElement({ element, color, size = 24, onPress, testID, disabled, error }: IconSide) {
  if (!element) return null;
  if (typeof element !== 'string') return element;
  const usual = disabled ? Colors.DarkGray : error ? Colors.Red : undefined;
  const icon = <Icon name={element} size={size} color={color ?? usual} />;
  return onPress ? (
    <Touchable onPress={onPress} testID={testID} aria-label={testID} hitSlop={10}>
      {icon}
    </Touchable>
  ) : (
    <View pointerEvents="none">{icon}</View>
  );
}
