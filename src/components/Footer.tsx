import { type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useInsets } from '@/core/device';
import { MARGIN_HORIZONTAL_DEFAULT, useTheme } from '@/theme';

import { FadeAbove } from './Fade';
import { KeyboardAvoidingView } from './KeyboardAvoidingView';

/** The buttons at the foot of a screen. Content that scrolls above them fades out before it reaches them. */
export function Footer({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const { screen } = useTheme().theme.common;
  const { marginBottom } = useInsets();
  return (
    <View style={[styles.foot, screen, { paddingBottom: marginBottom }, style]}>
      <FadeAbove />
      {children}
    </View>
  );
}

/** The foot of a form: its buttons stay above the keyboard. */
export function FormFooter({ children }: { children: ReactNode }) {
  const { marginBottom } = useInsets();
  return (
    <KeyboardAvoidingView bottom={marginBottom}>
      <Footer style={styles.lifted}>{children}</Footer>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  foot: { gap: 12, paddingTop: 4, paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  lifted: { paddingBottom: 0 },
});
