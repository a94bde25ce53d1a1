import { StyleSheet } from 'react-native';

import { UNDERLINE } from '@/theme';

import { Touchable, type TouchableProps } from './Touchable';

export const Row = ({ style, ...press }: TouchableProps) => (
  <Touchable {...press} style={[styles.row, style]} />
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56, ...UNDERLINE },
});
