import { DEFAULT_PAYMENT_METHODS } from '@/core/store/payments/actions';
import { type PaymentMethod } from '@/core/store/transaction/cart';

interface PaymentMeans {
  paymentMethod: Partial<PaymentMethod>;
  hasWalletBalance: boolean;
  isApplePaySupported: boolean;
}

/** Nothing is chosen, or what this phone can't pay with. */
export const isUnusable = ({ paymentMethod: { type }, isApplePaySupported }: PaymentMeans) =>
  !type || (type === DEFAULT_PAYMENT_METHODS.APPLE_PAY && !isApplePaySupported);

/** The exit is paid without a question, so before leaving there has to be something to pay it with. */
export const hasMeansToPay = (means: PaymentMeans) => means.hasWalletBalance || !isUnusable(means);

/** What the way back from an open ticket does: it goes down, also without any means to pay, or asks for some. */
export function wayBack(means: PaymentMeans, total: number | undefined, amountRequired: number) {
  const hasNothing = !means.paymentMethod.type && !means.hasWalletBalance;
  if (hasNothing && total !== undefined && total < amountRequired) return 'SHOW_WITHOUT_MEANS';
  return hasNothing || (means.paymentMethod.type && isUnusable(means)) ? 'ASK_FOR_METHOD' : 'MINIMIZE';
}
