import { StyleSheet, View } from 'react-native';

import { Text } from '@/components';
import { createNumberFormat } from '@/core/facade';
import { Colors } from '@/theme';

import { type MobilityItemRecord } from './rules';

/** What a fine or tenure costs; with a discount, what it would have cost as well. */
export function ItemAmount({ item: { amount, discount } }: { item: MobilityItemRecord }) {
  const { currFormatter, currNoSignFormatter } = createNumberFormat();
  if (discount <= 0) return <Text style={styles.right}>{currFormatter.format(amount)}</Text>;
  return (
    <View>
      <Text predefined="Headline" style={[styles.right, styles.green]}>
        {currFormatter.format(amount)}
      </Text>
      <Text predefined="Subhead" style={[styles.right, styles.before]}>
        {currNoSignFormatter.format(amount + discount)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  right: { textAlign: 'right' },
  green: { color: Colors.Green },
  before: { textDecorationLine: 'line-through' },
});
