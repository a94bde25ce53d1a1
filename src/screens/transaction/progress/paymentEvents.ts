import { refreshWallet } from '@/core/cart/refreshWallet';
import { TRANSACTION_STATUS } from '@/core/constants/transaction';
import { type TransactionState } from '@/core/store/initialState';
import { type Cart } from '@/core/store/transaction/cart';
import { breadcrumb } from '@/core/telemetry/breadcrumb';
import { track } from '@/core/telemetry/track';

import { isWalletOnly, refundMethodKey, refusalOf } from './stages';

export const describe = ({ id, parkingId, parking, paymentMethod }: TransactionState) => ({
  transactionId: id,
  parkingId,
  parkingName: parking.name,
  paymentMethod: paymentMethod.type || 'na',
  paymentMethodId: paymentMethod.id || 'na',
});

const kindOf = ({ isSingleCheckDigital, doubleCheck }: TransactionState) => ({
  singleCheckDigital: isSingleCheckDigital,
  doubleCheck,
});

function reasonOf(status: string | undefined, error: Cart['error']) {
  if (status === TRANSACTION_STATUS.CORVANE_ERROR) return 'parking error';
  if (status !== TRANSACTION_STATUS.PAY_ERROR) return '';
  return refusalOf({ error })?.reason ?? 'Payment declined';
}

export function logFailded(transaction: TransactionState, status?: string, error?: Cart['error']) {
  refreshWallet();
  const props = {
    statusCode: status,
    ...describe(transaction),
    ...kindOf(transaction),
    message: reasonOf(status, error),
    cartId: transaction.id,
  };
  breadcrumb('Parking transaction in progress failed', props, { group: 'ParkingTransaction' });
  track('Pay parking transaction failed', props);
}

export function logErrorOpeningPen(transaction: TransactionState, status?: string) {
  refreshWallet();
  track('Error Opening Pen', { errorCode: status, ...describe(transaction) });
}

export function logPaid(transaction: TransactionState, { total }: Cart) {
  refreshWallet();
  const props = { cartId: transaction.id, total, ...kindOf(transaction) };
  breadcrumb('Parking transaction in progress success', props);
}

export const logPhonePayment = ({ id, cart }: TransactionState) =>
  breadcrumb('Double check parking transaction apple pay payment started', { cartId: id, total: cart.total });

export const logPhonePaymentFailed = (transaction: TransactionState, error: unknown) =>
  breadcrumb(
    'Apple pay payment failed',
    {
      cartId: transaction.id,
      total: transaction.cart.total,
      ...kindOf(transaction),
      ...(error as object | undefined),
    },
    { group: 'ParkingTransaction' },
  );

/** `toWallet` is where the user wanted the money; without it, where it was taken from. */
export const logRefundError = (
  { id, paymentMethod, cart }: TransactionState,
  toWallet = isWalletOnly(cart),
) =>
  track('Refund error', {
    transactionId: id,
    message: toWallet ? 'wallet' : refundMethodKey(paymentMethod.type),
  });
