import { StyleSheet } from 'react-native';

import { Colors } from '@/theme';

import { Touchable, type TouchableProps } from './Touchable';

/** One line of a list that leads on or is chosen, with a rule below it. */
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
