import { type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { useInsets } from '@/core/device';

import { KeyboardAvoidingView } from './KeyboardAvoidingView';

interface FormFootProps {
  isOverlay?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A form's buttons: at the foot of the screen, or above the keyboard. */
export function FormFoot({ isOverlay, style, children }: FormFootProps) {
  const { marginBottom } = useInsets();
  return (
    // The buttons are moved up into this room, so that they cover nothing of the form.
    <View style={{ marginTop: marginBottom }}>
      <KeyboardAvoidingView bottom={marginBottom} isOverlay={isOverlay}>
        <View style={[styles.buttons, style]}>{children}</View>
      </KeyboardAvoidingView>
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { gap: 12, marginHorizontal: MARGIN_HORIZONTAL_DEFAULT },
});
