import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { SkeletonLoader } from '@/components';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/theme';

export const SkeletonParkingsList = ({
  length = 6,
  style,
}: {
  length?: number;
  style?: StyleProp<ViewStyle>;
}) => (
  <SkeletonLoader>
    <View style={[styles.list, style]}>
      {Array.from({ length }, (_, index) => (
        <View key={index} style={styles.row} />
      ))}
    </View>
  </SkeletonLoader>
);

const styles = StyleSheet.create({
  list: { marginTop: 16, marginHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  row: { height: 60, marginBottom: 16, borderRadius: 12 },
});
