import { DISCOUNT_TYPES } from '@/core/constants';
import { hasText, t } from '@/i18n';

import { dated, type DetailCart, type DetailItem, isChargedBack, isWalletRecharge } from './rules';

const FIELDS = 'screens.historyDetail.fields';

/** A parking's own discount, which its fare already holds. */
export const WEB_VALIDATION_ID = 'web_validation';

interface RowContext {
  order: DetailCart;
  /** The kind of receipt. */
  type: string;
  item?: DetailItem;
  isUserBusiness: boolean;
  formatter: Intl.NumberFormat;
}

export interface ReceiptRow {
  key: string;
  label: string;
  value?: string | null;
  /** Taken off, or given on top. */
  isBonus?: boolean;
  isGoldenTicket?: boolean;
}
type Row = Omit<ReceiptRow, 'key'> | false;

function concept({ order, type, item, formatter }: RowContext): Row {
  if (!item) return false;
  const price = `$ ${formatter.format(item.price)}`;
  switch (type) {
    case 'PARKING_TRANSACTION':
      return { label: t(`${FIELDS}.concept.parking`), value: item.concept };
    case 'WALLET_RECHARGE':
      return { label: t(`${FIELDS}.concept.prepaid`), value: price };
    case 'TAG_RECHARGE':
      return { label: t(`${FIELDS}.concept.tolvan.TAG_RECHARGE`), value: price };
    case 'VALET':
      return { label: t(`${FIELDS}.concept.quillet`), value: item.metadata?.ticket };
    case 'CHARGEDBACK':
      return { label: t(`${FIELDS}.concept.charge`), value: `$${formatter.format(order.processorCharge)}` };
    default:
      return false;
  }
}

const PRICES = { PARKING_TRANSACTION: 'parking', VALET: 'quillet' } as const;

const RECEIPT_ROWS = {
  CONCEPT: concept,
  BOLETO: ({ item }) =>
    !!item?.metadata?.ticket && {
      label: t('screens.parkingTransactionReceipt.ticket'),
      value: item.metadata.ticket,
    },
  DATE: ({ order, type, item }) => ({
    label: t('common.date'),
    value: dated(type in PRICES ? item?.metadata?.checkOut : order.createdAt),
  }),
  PRICE: ({ order, type, formatter }) => ({
    label: t(`${FIELDS}.price.${PRICES[type as keyof typeof PRICES] ?? 'default'}`),
    value: `$${formatter.format(order.price)}`,
  }),
  COMMISION: ({ order, formatter }) => ({
    label: t(`${FIELDS}.commision`),
    value: `$${formatter.format(order.commission)}`,
  }),
  COMMISION_PLUS_IVA: ({ order, formatter }) => ({
    label: t(`${FIELDS}.commisionPlusIva`),
    value: `$ ${formatter.format(order.commission)}`,
  }),
  DISCOUNT({ order: { cartDiscount, discount }, isUserBusiness, formatter }) {
    if (isUserBusiness || !cartDiscount?.name || cartDiscount.metadata?.id === WEB_VALIDATION_ID)
      return false;
    if (cartDiscount.discountType === DISCOUNT_TYPES.GOLDEN_TICKET)
      return { label: t(`${FIELDS}.goldenTicket`), isGoldenTicket: true };
    const kind = `common.discounts.${cartDiscount.discountType}`;
    return {
      label: hasText(kind) ? t(kind) : cartDiscount.name,
      value: `-$${formatter.format(discount)}`,
      isBonus: true,
    };
  },
  PRIME({ order: { prime, cartPrime }, formatter }) {
    if (!prime || !cartPrime) return false;
    const plan = `${FIELDS}.${cartPrime.name}`;
    return {
      label: hasText(plan) ? t(plan) : (cartPrime.name ?? 'Prime'),
      value: `-$${formatter.format(cartPrime.amount ?? 0)}`,
      isBonus: true,
    };
  },
  REWARD: ({ order: { metadata }, formatter }) =>
    !!metadata?.reward && {
      label: t(`${FIELDS}.reward`),
      value: `+ $ ${formatter.format(metadata.reward)}`,
      isBonus: true,
    },
} satisfies Record<string, (context: RowContext) => Row>;

const RECEIPT_ROWS_BY_TYPE: Record<string, (keyof typeof RECEIPT_ROWS)[]> = {
  PARKING_TRANSACTION: ['CONCEPT', 'BOLETO', 'DATE', 'PRICE', 'COMMISION', 'DISCOUNT', 'PRIME'],
  WALLET_RECHARGE: ['DATE', 'CONCEPT', 'REWARD'],
  SUBSCRIPTION: ['DATE', 'PRICE'],
  TOLVAN: ['DATE'],
  TAG_RECHARGE: ['CONCEPT', 'COMMISION_PLUS_IVA'],
  VALET: ['CONCEPT', 'DATE', 'PRICE', 'COMMISION'],
  CHARGEDBACK: ['DATE', 'CONCEPT', 'REWARD'],
};

/** The lines of a cart's receipt, by its kind. Fines and tenures have views of their own. */
export function receiptRows(
  order: DetailCart,
  options: Pick<RowContext, 'isUserBusiness' | 'formatter'>,
): ReceiptRow[] {
  const kind = isWalletRecharge(order.type) ? 'WALLET_RECHARGE' : order.type;
  const type = isChargedBack(order) ? 'CHARGEDBACK' : kind;
  const [item] = order.items;
  return (RECEIPT_ROWS_BY_TYPE[type] ?? []).flatMap((key) => {
    const row: Row = RECEIPT_ROWS[key]({ order, type, item, ...options });
    return row ? [{ key, ...row }] : [];
  });
}
