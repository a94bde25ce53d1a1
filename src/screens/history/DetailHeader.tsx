import { StyleSheet, View } from 'react-native';

import { Text } from '@/components';
import { isSubscriptionPlanBasic } from '@/core/facade';
import { t } from '@/i18n';
import { Colors } from '@/theme';

import { LabelStatus } from './LabelStatus';
import { dated, type DetailCart, isChargedBack } from './rules';

const TEXTS = 'screens.historyDetail';
const TITLES = `${TEXTS}.header.title` as const;

interface Heading {
  title: string;
  concept?: string;
  date?: string | null;
}

function headingOf({ type, items, price, createdAt }: DetailCart): Heading {
  const { concept, metadata } = items[0] ?? {};
  switch (type) {
    case 'PARKING_TRANSACTION':
      return {
        title: t(`${TITLES}.parking`),
        concept,
        date: metadata?.checkOut ?? metadata?.checkIn,
      };
    case 'WALLET_RECHARGE':
    case 'OXXO_RECHARGE':
    case 'STP_RECHARGE':
      return {
        title: t(`${TITLES}.prepaid.main`),
        concept: t(`${TEXTS}.fieldsValues.prepaid.default`, { amount: `${price}` }),
        date: createdAt,
      };
    case 'SUBSCRIPTION':
      return {
        title: 'Zuvel Prime',
        concept: t(isSubscriptionPlanBasic(concept) ? `${TITLES}.prime.basic` : `${TITLES}.prime.elite`),
        date: createdAt,
      };
    case 'TAG_RECHARGE':
      return {
        title: t(`${TITLES}.mobility.maintitle`),
        concept: t(`${TITLES}.mobility.tagRecharge`),
        date: metadata?.rechargeDate ?? createdAt,
      };
    case 'VALET':
      return { title: t(`${TITLES}.quillet`), concept, date: metadata?.checkOut };
    default:
      return { title: '', concept: '', date: createdAt };
  }
}

interface HeaderProps {
  order: DetailCart;
  currFormatter: Intl.NumberFormat;
}

/** What the cart was, when, for how much and what became of it. */
export function Header({ order, currFormatter }: HeaderProps) {
  if (order.type === 'TOLVAN') return null;
  const isDebit = isChargedBack(order);
  const isValet = order.items[0]?.type === 'VALET';
  const { title, concept, date } = headingOf(order);
  const valet = isValet ? `Valet ${order.items[0]?.metadata?.parkingName ?? concept ?? ''}` : concept;
  return (
    <View style={styles.header}>
      <View style={styles.line}>
        <Text predefined="Overline" style={styles.muted}>
          {title}
        </Text>
        <Text predefined="Overline" style={styles.muted}>
          {t(`${TITLES}.total`)}
        </Text>
      </View>
      <View style={styles.line}>
        <Text role="heading" predefined="Title2" numberOfLines={2} style={[styles.white, styles.concept]}>
          {isDebit ? t(`${TEXTS}.fieldsValues.chargeback`) : valet}
        </Text>
        <Text predefined="Title2" style={styles.white}>
          {currFormatter.format(isDebit ? order.processorCharge : order.total)}
        </Text>
      </View>
      <View style={[styles.line, styles.ruled]}>
        <Text predefined="Footnote" style={styles.white}>
          {dated(date)}
        </Text>
        {isDebit ? (
          <Text predefined="Caption1" style={styles.muted}>
            {t(`${TEXTS}.header.legendVat`)}
          </Text>
        ) : (
          <LabelStatus status={order.status} invoiceStatus={order.invoiceStatus} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16 },
  ruled: {
    minHeight: 28,
    paddingBottom: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Colors.DarkGray,
  },
  concept: { flex: 1 },
  white: { color: Colors.White },
  muted: { color: Colors.GrayTextBold },
});
