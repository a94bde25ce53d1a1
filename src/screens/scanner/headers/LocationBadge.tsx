import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { Colors, MIDDLE } from '@/theme';

export const LocationBadge = () => (
  <View style={styles.badge}>
    <Icon family="Ionicons" name="location-sharp" size={15} color={Colors.White} />
  </View>
);

const styles = StyleSheet.create({
  badge: { width: 22, height: 22, borderRadius: 11, ...MIDDLE, backgroundColor: Colors.Black },
});
