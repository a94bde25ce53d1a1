import { StyleSheet, View, type ViewProps } from 'react-native';

import { Colors } from '@/theme';

/** The pale disc behind an icon. */
export const Disc = ({ size, style, ...rest }: ViewProps & { size: number }) => (
  <View {...rest} style={[styles.disc, { width: size, height: size, borderRadius: size / 2 }, style]} />
);

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.DarkCyanLighter },
});
