import { StyleSheet } from 'react-native';

import { Colors } from '@/theme';

import { Touchable, type TouchableProps } from './Touchable';

export const Row = ({ style, ...press }: TouchableProps) => (
  <Touchable {...press} style={[styles.row, style]} />
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Colors.borderColor,
  },
});
