import { type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { type ButtonType, SIDE_BY_SIDE, useTheme } from '@/theme';

import { Loading, type LoadingProps } from './Loading';
import { Text } from './Text';
import { Touchable, type TouchableProps } from './Touchable';

export interface ButtonProps extends Omit<TouchableProps, 'children' | 'isButton'> {
  /** A text becomes the label, on one line; anything else is drawn as it is. */
  children?: ReactNode;
  /** Stand beside the label, such as an icon or a logo. */
  before?: ReactNode;
  after?: ReactNode;
  /** A type that the theme lacks is drawn as "primary". */
  type?: ButtonType;
  textStyle?: StyleProp<TextStyle>;
  /** Keeps a disabled button pressable, to say why it is disabled. */
  onPressDisabled?: () => unknown;
  loading?: boolean;
  /** The text beside the spinner, for loading that takes more than a moment. */
  loadingText?: string;
  loadingProps?: LoadingProps;
  /** Only the look, for a button inside something that is pressable itself. */
  noTouchable?: boolean;
}

export function Button({
  children,
  before,
  after,
  type = 'primary',
  style,
  textStyle,
  disabled = false,
  onPressDisabled,
  loading = false,
  loadingText,
  loadingProps,
  onPress,
  noTouchable = false,
  ...rest
}: ButtonProps) {
  const { theme } = useTheme();
  const look = theme.button[type] ?? theme.button.primary;
  const { minHeight, height = minHeight ?? 24, borderWidth = 0 } = look.container;
  const missing = 44 - Number(height);
  // In a browser the touch area is measured from inside the border.
  const reach = missing > 0 ? missing / 2 + Number(borderWidth) : 0;
  const off = disabled || (rest.featureFlagDisabled ?? false);
  const box = [look.container, off && look.containerDisabled, style];

  let content = children;
  if (loading) {
    const spinner = look.loading ?? theme.button.primary.loading;
    content = (
      <View style={styles.line}>
        <Loading
          color={spinner?.color}
          otherColor={spinner?.backgroundColor}
          size={spinner?.fontSize}
          {...loadingProps}
        />
        {!!loadingText && (
          <Text role="status" {...LABEL_FIT} style={[look.text, textStyle]}>
            {loadingText}
          </Text>
        )}
      </View>
    );
  } else if (typeof children === 'string') {
    content = (
      <Text {...LABEL_FIT} style={[look.text, off && look.textDisabled, textStyle, styles.label]}>
        {children}
      </Text>
    );
    if (before || after)
      content = (
        <View style={styles.line}>
          {before}
          {content}
          {after}
        </View>
      );
  }

  if (noTouchable) return <View style={box}>{content}</View>;
  return (
    <Touchable
      aria-label={loading && typeof children === 'string' ? children : undefined}
      aria-busy={loading}
      hitSlop={reach && { top: reach, bottom: reach }}
      {...rest}
      isButton
      disabled={loading || (disabled && !onPressDisabled)}
      onPress={(disabled && onPressDisabled) || onPress || doNothing}
      style={box}
    >
      {content}
    </Touchable>
  );
}

/** A long label shrinks from 16 points to 11 before it is cut. */
export const LABEL_FIT = { numberOfLines: 1, adjustsFontSizeToFit: true, minimumFontScale: 11 / 16 } as const;

const doNothing = () => {};

const styles = StyleSheet.create({
  label: { flexShrink: 1 },
  line: { ...SIDE_BY_SIDE, justifyContent: 'center', gap: 12, marginVertical: 'auto' },
});
