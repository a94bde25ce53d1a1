import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { SkeletonBars } from '@/components';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/theme';

export const SkeletonParkingsList = ({
  length = 6,
  style,
}: {
  length?: number;
  style?: StyleProp<ViewStyle>;
}) => <SkeletonBars bars={[['100%', 60, 12]]} times={length} style={[styles.list, style]} />;

const styles = StyleSheet.create({
  list: { marginTop: 16, marginHorizontal: MARGIN_HORIZONTAL_DEFAULT, paddingBottom: 16 },
});
