import { type ReactNode } from 'react';
import { type ColorValue, StyleSheet, View } from 'react-native';

import { useInsets } from '@/core/device';
import { MARGIN_HORIZONTAL_DEFAULT, useTheme } from '@/theme';

/** The dark foot of a screen that takes a payment: the price, the method and the button. */
export function PayPanel({ color, children }: { color?: ColorValue; children: ReactNode }) {
  const { screen } = useTheme().theme.common.inverse;
  const { marginBottom } = useInsets();
  return (
    <View
      style={[styles.panel, screen, { paddingBottom: marginBottom }, !!color && { backgroundColor: color }]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    gap: 12,
    paddingTop: 16,
    paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
  },
});
