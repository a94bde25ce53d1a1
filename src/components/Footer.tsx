import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { useInsets } from '@/core/device';
import { Colors, useTheme } from '@/theme';

import { KeyboardAvoidingView } from './KeyboardAvoidingView';

/** Grows from nothing to the colour of the screen. `style` says where. */
export function Fade({ style }: { style: StyleProp<ViewStyle> }) {
  const { mode } = useTheme();
  return (
    <LinearGradient
      pointerEvents="none"
      colors={mode === 'dark' ? DARK : LIGHT}
      style={[styles.fade, style]}
    />
  );
}

/** What lists and pages leave free above their first line. */
export const BELOW_TITLE = 20;

/** Lies at the lower edge of a head: what scrolls up fades out before it reaches the head's words. */
export const FadeBelow = ({ height = BELOW_TITLE }) => <Fade style={[styles.below, { height }]} />;

interface FooterProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Holds the buttons at the foot of a screen. What scrolls above it fades out before it reaches them. */
export function Footer({ style, children }: FooterProps) {
  const { screen } = useTheme().theme.common;
  const { marginBottom } = useInsets();
  return (
    <View style={[styles.foot, screen, { paddingBottom: marginBottom }, style]}>
      <Fade style={styles.above} />
      {children}
    </View>
  );
}

/** The foot of a form: its buttons stay above the keyboard. */
export function FormFooter({ isOverlay, children }: { isOverlay?: boolean; children: ReactNode }) {
  const { marginBottom } = useInsets();
  return (
    // At rest the foot stands higher than its place, and would lie on the end of the form.
    <View style={{ paddingTop: marginBottom }}>
      <KeyboardAvoidingView isOverlay={isOverlay} bottom={marginBottom}>
        <Footer style={styles.lifted}>{children}</Footer>
      </KeyboardAvoidingView>
    </View>
  );
}

const LIGHT = ['rgba(253, 253, 253, 0)', Colors.Background] as const;
const DARK = ['#15151500', '#151515'] as const;
const FADE = 24;

const styles = StyleSheet.create({
  foot: { gap: 12, paddingTop: 4, paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  lifted: { paddingBottom: 0 },
  fade: { position: 'absolute', left: 0, right: 0, height: FADE },
  above: { top: -FADE },
  below: { top: '100%', transform: [{ scaleY: -1 }] },
});
