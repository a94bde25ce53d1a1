/** The kinds of carts by which the history can be filtered. */
export const HISTORY_CART_TYPES = {
  ALL: 'ALL',
  PARKING: 'PARKING_TRANSACTION',
  PREPAID: 'WALLET_RECHARGE',
  TAG_RECHARGE: 'TAG_RECHARGE',
  TOLVAN: 'TOLVAN',
  SUBSCRIPTION: 'SUBSCRIPTION',
} as const;

/** Filters of the history that are no kind of cart. */
export const OTHER_HISTORY_FILTERS = { INVOICE: { key: 'invoiceStatus', value: 'INVOICED' } } as const;

const { ALL, PARKING, TAG_RECHARGE, SUBSCRIPTION } = HISTORY_CART_TYPES;

/** The filters that the history offers, by the keys of their texts. */
export const PILLS = {
  ALL,
  PARKING,
  PREPAID: HISTORY_CART_TYPES.PREPAID,
  TAG_RECHARGE,
  SUBSCRIPTION,
  INVOICE: OTHER_HISTORY_FILTERS.INVOICE.key,
} as const;

export type HistoryFilter =
  | (typeof HISTORY_CART_TYPES)[keyof typeof HISTORY_CART_TYPES]
  | (typeof OTHER_HISTORY_FILTERS)['INVOICE']['key'];
