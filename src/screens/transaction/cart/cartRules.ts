import { SHEET_STATES, VALIDATION_TYPE } from '@/core/scanner';
import { type FeatureFlags } from '@/core/store/featureFlags/defaults';
import { DEFAULT_PAYMENT_METHODS } from '@/core/store/payments/actions';
import { type Cart, type PaymentMethod } from '@/core/store/transaction/cart';

/** What a cart's summary is for. Callers compare the values, odd as one of them is spelled. */
export const TYPE_SUMMARY = {
  SINGLE_CHECK: 'SINGLE_CHECK',
  PAYMENT_PENDING_DC: 'PAYMENT_PENDIENG_DC',
  QUILLET: 'QUILLET',
} as const;
export type TypeSummary = (typeof TYPE_SUMMARY)[keyof typeof TYPE_SUMMARY];

/** A bundle of coupons for later visits, sold with a ticket. */
export interface CouponBookOffer {
  name?: string | null;
  title?: string | null;
  description?: string | null;
  price?: number | null;
  restrictions?: string | null;
}

export const COUPON_BOOK_ACTIVE = 'ACTIVE';
export const offersCouponBook = (cart: Cart, offer?: CouponBookOffer | null): offer is CouponBookOffer =>
  !!offer?.name && cart.metadata?.couponBundle === COUPON_BOOK_ACTIVE;

/** What this cart's payment accepts; the switches of the whole app are already worked in. */
export function getCartFlags(
  { parkingTicketPayment, payments }: FeatureFlags,
  group: {
    canPay: boolean;
    paymentOptions: FeatureFlags['parkingTicketPayment']['paymentOptions'];
  } = parkingTicketPayment,
) {
  const { paymentOptions, canPay } = group;
  return {
    canPay,
    paymentOptions: { ...paymentOptions, prepaid: payments.prepaid.active && paymentOptions.prepaid },
    discounts: parkingTicketPayment.discounts,
    expirationTicketHours: parkingTicketPayment.expirationTicketHours,
    alerts: payments.alerts,
    minAmountPaypal: payments.payPal.minAmount,
  };
}
export type CartFlags = ReturnType<typeof getCartFlags>;

export const hasPaypalAmount = ({ processorCharge = 0 }: Cart, { minAmountPaypal }: CartFlags) =>
  processorCharge >= minAmountPaypal;

interface ApplePayState {
  canPay: boolean;
  isSupported: boolean;
}

/** Whether the chosen method can pay this cart now. */
export function canPayCart(
  { type, extraData }: Partial<PaymentMethod>,
  cart: Cart,
  flags: CartFlags,
  applePay: ApplePayState,
): boolean {
  switch (type) {
    case DEFAULT_PAYMENT_METHODS.CARD:
      return extraData?.status !== 'BLOCKED';
    case DEFAULT_PAYMENT_METHODS.APPLE_PAY:
      return applePay.canPay && applePay.isSupported && flags.canPay;
    case DEFAULT_PAYMENT_METHODS.PAY_PAL:
      return hasPaypalAmount(cart, flags) && flags.canPay;
    default:
      return flags.canPay;
  }
}

/** Where a store's validation is taken: its code is scanned, or its page is filled in. */
export function validationViewOf({ items, data }: Cart) {
  const type = items?.[0]?.metadata?.validationType || data?.parking?.validationType || VALIDATION_TYPE.SCAN;
  return type === VALIDATION_TYPE.SCAN ? SHEET_STATES.SCAN_DISCOUNT_INFO : SHEET_STATES.WEB_VALIDATION;
}

/** The limit above which this amount is asked about before it is paid; none for everyday amounts. */
export function alertFor(total: number, { confirm300, confirm2000 }: CartFlags['alerts']) {
  if (total > 2000 && confirm2000) return 2000;
  if (total > 300 && confirm300) return 300;
  return undefined;
}

/** What the footer shows: the cart's total, and the coupon book that is bought with it. */
export function totalWithOffer(cart: Cart, offer?: CouponBookOffer | null, ticked = false) {
  const buys = ticked && cart.metadata?.couponBundle === COUPON_BOOK_ACTIVE;
  return (cart.total ?? 0) + ((buys && offer?.price) || 0);
}

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Hours and minutes since the car came in, as "01h : 05m". */
export function elapsedTime(checkIn: string | undefined, now: number) {
  const minutes = checkIn ? Math.trunc((now - Date.parse(checkIn)) / 60_000) : 0;
  const whole = Math.max(0, minutes || 0);
  return `${twoDigits(Math.trunc(whole / 60))}h : ${twoDigits(whole % 60)}m`;
}
