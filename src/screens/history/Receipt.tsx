import { StyleSheet, View } from 'react-native';

import { Text } from '@/components';
import { DISCOUNT_ICONS } from '@/components/discountIcons';
import { Picture } from '@/components/Picture';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { t } from '@/i18n';
import { MobilityItemConceptRender, MobilityItemPriceRender } from '@/screens/mobility/public';
import { Colors } from '@/theme';

import { receiptRows, WEB_VALIDATION_ID } from './receiptRows';
import { type DetailCart, isChargedBack, isWalletRecharge } from './rules';

interface ReceiptProps {
  componentId: string;
  order: DetailCart;
  isUserBusiness: boolean;
  currNoSignFormatter: Intl.NumberFormat;
}

export function Receipt({ componentId, order, isUserBusiness, currNoSignFormatter }: ReceiptProps) {
  const rows = receiptRows(order, { isUserBusiness, formatter: currNoSignFormatter });
  return (
    <View style={styles.section}>
      {rows.map(({ key, label, value, isBonus, isGoldenTicket }) => (
        <View key={key} style={styles.row}>
          <Text style={styles.label}>{label}</Text>
          {isGoldenTicket ? (
            <Picture source={DISCOUNT_ICONS.GOLDEN_TICKET} style={styles.golden} />
          ) : (
            <Text style={[styles.value, isBonus && styles.bonus]}>{value}</Text>
          )}
        </View>
      ))}
      {order.type === 'TOLVAN' &&
        !isChargedBack(order) &&
        order.items.map((item) => (
          <View key={item.id} style={styles.row}>
            <MobilityItemConceptRender item={item} componentId={componentId} showStatus />
            <MobilityItemPriceRender item={item} currFormatter={currNoSignFormatter} showStatus />
          </View>
        ))}
      {!isWalletRecharge(order.type) && !isChargedBack(order) && (
        <Text predefined="Footnote" style={styles.legend}>
          {t('screens.historyDetail.legendVat')}
        </Text>
      )}
      {order.cartDiscount?.metadata?.id === WEB_VALIDATION_ID && (
        <Text predefined="Footnote" style={styles.legend}>
          {t('screens.parkingTransaction.legendValidationWeb')}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: {
    gap: 12,
    marginHorizontal: MARGIN_HORIZONTAL_DEFAULT,
    paddingBottom: 20,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Colors.Divider,
  },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 16 },
  label: { flexShrink: 1 },
  value: { flexShrink: 1, textAlign: 'right' },
  bonus: { color: Colors.Green },
  golden: { width: 40, height: 20 },
  legend: { color: Colors.BlackText },
});
