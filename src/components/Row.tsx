import { StyleSheet } from 'react-native';

import { SIDE_BY_SIDE, UNDERLINE } from '@/theme';

import { Touchable, type TouchableProps } from './Touchable';

export const Row = ({ style, ...press }: TouchableProps) => (
  <Touchable {...press} style={[styles.row, style]} />
);

const styles = StyleSheet.create({
  row: { ...SIDE_BY_SIDE, gap: 12, minHeight: 56, ...UNDERLINE },
});
