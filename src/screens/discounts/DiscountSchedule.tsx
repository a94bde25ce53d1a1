import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { type Discount } from '@/core/documents/discount';
import { FILL } from '@/theme';

import { getDaysLine, getScheduleLines, type OutOfScheduleCampaign } from './schedule';

export function DiscountSchedule({ discount }: { discount: Partial<Discount> | OutOfScheduleCampaign }) {
  const lines = getScheduleLines(discount);
  const days = getDaysLine(discount);
  if (!lines.length) return days ? <Text predefined="Subhead">{days}</Text> : null;
  return (
    <View style={styles.table}>
      {lines.map((line, index) => (
        <View key={index} style={styles.row}>
          <Text predefined="SubheadBold" style={FILL}>
            {line.days}
          </Text>
          <View>
            {line.hours.map((hours) => (
              <Text key={hours} predefined="Subhead" style={styles.hours}>
                {hours}
              </Text>
            ))}
          </View>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  table: { alignSelf: 'stretch', gap: 12 },
  row: { flexDirection: 'row', gap: 16 },
  hours: { textAlign: 'right' },
});
