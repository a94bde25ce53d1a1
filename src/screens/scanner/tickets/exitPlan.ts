import { type TransactionState } from '@/core/store/initialState';
import { DEFAULT_PAYMENT_METHODS } from '@/core/store/payments/actions';
import { type PaymentMethod } from '@/core/store/transaction/cart';

const { CARD, APPLE_PAY, PAY_PAL } = DEFAULT_PAYMENT_METHODS;

/** The order id of an exit without an open ticket: the server answers what is wrong. */
const NO_ORDER = 'x';

export interface ExitRules {
  /** From this total on, a stay that the wallet doesn't cover needs a payment method. */
  minAmountRequirePaymentMethod: number;
  minAmountPaypal: number;
  applePayProcessor: string;
  applePay: { isSupported: boolean; canPay: boolean };
}

export interface ExitRequest {
  orderId: string;
  data: string;
  creditCardId?: string;
  applePay?: boolean;
}

/** Why nothing is charged: the user has to change something first. */
export type ExitStop =
  | 'INSUFFICIENT_WALLET'
  | 'APPLE_PAY_NOT_SUPPORTED'
  | 'APPLE_PAY_REFUSED'
  | 'PAY_PAL_MINIMUM'
  | 'CARD_BLOCKED';

export interface ExitPlan {
  /** What pays beside the wallet; a card without an id when the wallet pays all. */
  method: PaymentMethod;
  walletCharge: boolean;
  cardCharge: boolean;
  request: ExitRequest;
  stop?: ExitStop;
}

function chargeWith(method: PaymentMethod, processorCharge: number, rules: ExitRules) {
  const { applePay, applePayProcessor, minAmountPaypal } = rules;
  const stopped = (stop: ExitStop) => ({ stop, fields: {} });
  switch (method.type) {
    case APPLE_PAY:
      if (!applePay.isSupported) return stopped('APPLE_PAY_NOT_SUPPORTED');
      if (!applePay.canPay) return stopped('APPLE_PAY_REFUSED');
      return {
        fields: {
          applePay: true,
          ...(applePayProcessor === 'conekta' && { creditCardId: 'applepay_conekta' }),
        },
      };
    case PAY_PAL:
      if (processorCharge < minAmountPaypal) return stopped('PAY_PAL_MINIMUM');
      return { fields: { creditCardId: 'paypal' } };
    case CARD:
      if (method.extraData?.status === 'BLOCKED') return stopped('CARD_BLOCKED');
      return { fields: method.id ? { creditCardId: `${method.id}` } : {} };
    default:
      return { fields: {} };
  }
}

/** How the open ticket is paid with the code read at the exit, or why it can't be yet. */
export function planExit(
  { cart, paymentMethod }: Pick<TransactionState, 'cart' | 'paymentMethod'>,
  code: string,
  rules: ExitRules,
): ExitPlan {
  const { total = 0, walletCharge = 0, processorCharge = 0 } = cart;
  const cardCharge = processorCharge > 0;
  const method = cardCharge ? paymentMethod : { type: CARD };
  const lacksMethod =
    !paymentMethod.type && walletCharge < total && total >= rules.minAmountRequirePaymentMethod;
  const { fields, stop = undefined }: { fields: Partial<ExitRequest>; stop?: ExitStop } = lacksMethod
    ? { fields: {}, stop: 'INSUFFICIENT_WALLET' }
    : chargeWith(method, processorCharge, rules);
  return {
    method,
    walletCharge: walletCharge > 0,
    cardCharge,
    request: { orderId: cart.id || NO_ORDER, data: code, ...fields },
    stop,
  };
}
