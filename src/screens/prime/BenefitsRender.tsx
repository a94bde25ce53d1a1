import { StyleSheet, View } from 'react-native';

import { Icon, Text } from '@/components';
import { Colors } from '@/theme';

export const BenefitsRender = ({ benefits }: { benefits?: readonly string[] | null }) => (
  <View role="list">
    {benefits?.map((benefit) => (
      <View key={benefit} role="listitem" style={styles.row}>
        <Icon name="check" size={22} color={Colors.Prime} />
        <Text style={styles.text}>{benefit}</Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', marginBottom: 10 },
  text: { flex: 1, marginLeft: 10 },
});
