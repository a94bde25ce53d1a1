import { useEffect, useEffectEvent } from 'react';
import { KeyboardAvoidingView, type KeyboardAvoidingViewProps, StyleSheet } from 'react-native';

import { onKeyboardHeight as followKeyboard } from '@/platform/keyboard';

export interface KeyboardAvoidingProps extends KeyboardAvoidingViewProps {
  /** From the top of the screen to the top of this container. */
  headerHeight?: number;
  onKeyboardVisible?: (visible: boolean) => void;
  onKeyboardHeight?: (height: number) => void;
}

/** Keeps a whole form above the keyboard. */
export function KeyboardAvoiding({
  headerHeight = 45,
  onKeyboardVisible,
  onKeyboardHeight,
  ...rest
}: KeyboardAvoidingProps) {
  const tell = useEffectEvent((height: number) => {
    onKeyboardVisible?.(height > 0);
    onKeyboardHeight?.(height);
  });
  useEffect(() => followKeyboard((height) => tell(height)), []);
  return (
    <KeyboardAvoidingView
      behavior="padding"
      keyboardVerticalOffset={headerHeight}
      style={styles.fill}
      {...rest}
    />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
