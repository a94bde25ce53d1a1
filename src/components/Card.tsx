import { type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useTheme } from '@/theme';

export function Card({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) {
  const { screen, card, shadow } = useTheme().theme.common;
  return <View style={[screen, card, shadow, styles.card, style]}>{children}</View>;
}

const styles = StyleSheet.create({ card: { borderRadius: 8, padding: 16 } });
