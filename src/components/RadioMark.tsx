import { StyleSheet, View } from 'react-native';

import { Colors, MIDDLE } from '@/theme';

export const RadioMark = ({ checked }: { checked: boolean }) => (
  <View style={[styles.ring, checked && styles.checked]}>{checked && <View style={styles.dot} />}</View>
);

const styles = StyleSheet.create({
  ring: {
    width: 16,
    height: 16,
    marginRight: 12,
    ...MIDDLE,
    borderWidth: 1,
    borderColor: Colors.LightGray,
    borderRadius: 8,
  },
  checked: { borderWidth: 0, backgroundColor: Colors.DarkCyan },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: Colors.White },
});
