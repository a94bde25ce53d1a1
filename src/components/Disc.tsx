import { type ColorValue, StyleSheet, View, type ViewProps } from 'react-native';

import { Colors } from '@/theme';

interface DiscProps extends ViewProps {
  size: number;
  color?: ColorValue;
}

/** The disc behind an icon, pale unless it has a `color`. */
export const Disc = ({ size, color = Colors.DarkCyanLighter, style, ...rest }: DiscProps) => {
  const round = { width: size, height: size, borderRadius: size / 2, backgroundColor: color };
  return <View {...rest} style={[styles.middle, round, style]} />;
};

const styles = StyleSheet.create({ middle: { alignItems: 'center', justifyContent: 'center' } });
