import { StyleSheet, View } from 'react-native';

import { CreditCardIcon, Text } from '@/components';
import { type Card } from '@/core/documents/payments';

/** What a step was paid with: "Pagando con: [brand] *4242". */
export const CardBadge = ({ title, card }: { title: string; card?: Partial<Card> | null }) => (
  <View style={styles.row}>
    <Text predefined="Headline">{title}</Text>
    {card?.last4 && (
      <View style={styles.card}>
        <CreditCardIcon card={card.brand} size={20} />
        <Text predefined="Headline" occluded>{`*${card.last4}`}</Text>
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  card: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
