import { StyleSheet, View } from 'react-native';

import { Text, Touchable } from '@/components';
import { type CleverTapProps } from '@/components/analytics';
import { CheckMark } from '@/components/CheckBox';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { TRANSACTION_STATUS } from '@/core/constants/transaction';
import {
  createNumberFormat,
  DATE_FORMATS,
  isSubscriptionPlanBasic,
  isTransactionPaymentPending,
} from '@/core/facade';
import { t } from '@/i18n';
import { Colors, useTheme } from '@/theme';

import { LabelStatus } from './LabelStatus';
import { dated, HISTORY_CART_ITEM_TYPES, isChargedBack } from './rules';

const TITLES = 'screens.historyDetail.header.title';

/** A cart as the lists of past carts get it. */
export interface HistoryCart {
  id: string;
  type: string;
  status: string;
  invoiceStatus?: string | null;
  currency?: string | null;
  createdAt: string;
  total: number;
  processorCharge?: number | null;
  items: readonly { type: string; concept?: string | null; metadata?: unknown }[];
}

interface Times {
  checkIn?: string | null;
  checkOut?: string | null;
  rechargeDate?: string | null;
}

function headingOf(cart: HistoryCart): { title: string; date?: string | null } {
  const { type, createdAt, items } = cart;
  const { concept, type: itemType, metadata } = items[0] ?? {};
  const { checkIn, checkOut, rechargeDate } = (metadata ?? {}) as Times;
  if (isChargedBack(cart)) return { title: t(`${TITLES}.chargedback`), date: createdAt };
  switch (type) {
    case 'TAG_RECHARGE':
      return { title: t(`${TITLES}.mobility.tagRecharge`), date: rechargeDate || createdAt };
    case 'TOLVAN': {
      const isFine = itemType === HISTORY_CART_ITEM_TYPES.FINES;
      return {
        title: t(isFine ? `${TITLES}.mobility.fines` : `${TITLES}.mobility.tenures`),
        date: rechargeDate || createdAt,
      };
    }
    case 'PARKING_TRANSACTION':
      return { title: concept ?? '', date: checkOut || checkIn || createdAt };
    case 'WALLET_RECHARGE':
      return { title: t(`${TITLES}.prepaid.main`), date: createdAt };
    case 'STP_RECHARGE':
      return { title: t(`${TITLES}.prepaid.STP`), date: createdAt };
    case 'OXXO_RECHARGE':
      return { title: t(`${TITLES}.prepaid.OXXO`), date: createdAt };
    case 'SUBSCRIPTION':
      return {
        title: t(isSubscriptionPlanBasic(concept) ? `${TITLES}.prime.basic` : `${TITLES}.prime.elite`),
        date: createdAt,
      };
    case 'VALET':
      return { title: 'Quillet', date: createdAt };
    default:
      return { title: '' };
  }
}

interface HistoryCartCardProps<Cart extends HistoryCart> {
  cart: Cart;
  selected?: boolean;
  /** The cart can't be selected now; with `onBloquedPress` a press says why. */
  bloqued?: boolean;
  selectDisabled?: boolean;
  /** The card is something to tick. */
  hasSelectFunction?: boolean;
  onPress: (cart: Cart) => void;
  onBloquedPress?: (cart: Cart) => void;
  /** False leaves a charged-back cart without its empty chip. */
  showLabelStatus?: boolean;
  cleverTap?: CleverTapProps;
}

/** One row of a list of past carts. */
export function HISTORY_CART_CARD<Cart extends HistoryCart>({
  cart,
  selected = false,
  bloqued = false,
  selectDisabled = false,
  hasSelectFunction = false,
  onPress,
  onBloquedPress,
  showLabelStatus = true,
  cleverTap,
}: HistoryCartCardProps<Cart>) {
  const { common } = useTheme().theme;
  const { status, invoiceStatus, currency, total, processorCharge } = cart;
  const isDebit = isChargedBack(cart);
  const isOwed = isDebit || isTransactionPaymentPending(cart);
  const isInvoicing = invoiceStatus === TRANSACTION_STATUS.INVOICE_IN_PROGRESS;
  const isMute = isInvoicing || (bloqued && !onBloquedPress);
  const { title, date } = headingOf(cart);
  const { currFormatter } = createNumberFormat({ currency: currency ?? undefined });
  return (
    <Touchable
      {...(hasSelectFunction && { role: 'checkbox', 'aria-checked': selected })}
      disabled={selectDisabled || isMute}
      onPress={() => (bloqued ? onBloquedPress?.(cart) : onPress(cart))}
      cleverTap={cleverTap}
      style={[styles.card, common.card, common.shadow]}
    >
      <View style={styles.row}>
        <Text predefined="Footnote" style={styles.date}>
          {date ? dated(date, DATE_FORMATS.DATE_TIME) : ''}
        </Text>
        {(!isDebit || showLabelStatus || !!invoiceStatus) && (
          <LabelStatus status={status} invoiceStatus={invoiceStatus} />
        )}
      </View>
      <View style={styles.row}>
        <Text predefined="Headline" numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        <Text predefined="Headline" style={[styles.amount, isOwed && styles.owed]}>
          {currFormatter.format((isDebit ? processorCharge : total) ?? 0)}
        </Text>
        {hasSelectFunction && <CheckMark checked={selected} bloqued={bloqued || isInvoicing} />}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 16,
    marginHorizontal: MARGIN_HORIZONTAL_DEFAULT,
    marginVertical: 12,
    padding: 16,
    borderRadius: 12,
  },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16 },
  date: { color: Colors.DarkGrayAlt },
  title: { flex: 1 },
  amount: { textAlign: 'right' },
  owed: { color: Colors.alternativeRed },
});
