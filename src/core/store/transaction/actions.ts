import { type TicketParking, type TransactionState } from '../initialState';
import { type CartAnswer, type PaymentMethod } from './cart';

export const SET_TRANSACTION = 'SET_TRANSACTION';
export const CLEAR_TRANSACTION = 'CLEAR_TRANSACTION';
export const UPDATE_TRANSACTION_CART = 'UPDATE_TRANSACTION_CART';
export const UPDATE_CART_LOADED = 'UPDATE_CART_LOADED';
export const SET_DOUBLE_CHECK_PENDING = 'DOUBLE_CHECK_PENDING';
export const CLEAR_TRANSACTION_PENDING = 'CLEAR_TRANSACTION_PENDING';
export const SET_RECEIPT = 'SET_RECEIPT';
export const UPDATE_RECEIPT = 'UPDATE_RECEIPT';
export const CLEAR_RECEIPT = 'CLEAR_RECEIPT';
export const SET_PAYMENT_IN_PROGRESS = 'SET_PAYMENT_IN_PROGRESS';
export const SHOULD_PERSIST_RECEIPT = 'SHOULD_PERSIST_RECEIPT';
export const UPDATE_CHECK_CART_ACTIVE_ERROR = 'UPDATE_CHECK_CART_ACTIVE_ERROR';
export const UPDATE_TRANSACTION_PAYMENT_METHOD = 'UPDATE_TRANSACTION_PAYMENT_METHOD';

/** The payload of SET_TRANSACTION: a cart that becomes the current one. */
export type NewTransaction = Partial<
  Pick<
    TransactionState,
    | 'id'
    | 'createdAt'
    | 'ticket'
    | 'paymentMethod'
    | 'doubleCheck'
    | 'isSingleCheckDigital'
    | 'transactionType'
    | 'useWallet'
    | 'method'
    | 'quilletMode'
    | 'specialDiscount'
    | 'checkRepaymentSCD'
  >
> & { cart?: CartAnswer; parking?: TicketParking };

export const updateTransactionCart = (cart: CartAnswer) => ({ type: UPDATE_TRANSACTION_CART, payload: cart });
/** `newVariables` are fields of the slice that change with it. */
export const setPaymentInProgress = (inProgress: boolean, newVariables: Partial<TransactionState> = {}) => ({
  type: SET_PAYMENT_IN_PROGRESS,
  payload: { inProgress, newVariables },
});
/** A payment is under way, and the server has still to say so. */
export const startPayment = () => setPaymentInProgress(true, { payingSince: Date.now() });
/** Nothing was charged, and nothing will be. */
export const endPayment = () => setPaymentInProgress(false, { payingSince: undefined });
export const updateCartLoaded = (loaded: boolean) => ({ type: UPDATE_CART_LOADED, payload: loaded });
export const updateCheckCartActiveError = (failed: boolean) => ({
  type: UPDATE_CHECK_CART_ACTIVE_ERROR,
  payload: failed,
});
export const updateTransactionPaymentMethod = (method: PaymentMethod) => ({
  type: UPDATE_TRANSACTION_PAYMENT_METHOD,
  payload: method,
});
export const setPendingTransaction = (cart: CartAnswer) => ({
  type: SET_DOUBLE_CHECK_PENDING,
  payload: cart,
});
export const setReceipt = (cart: CartAnswer) => ({ type: SET_RECEIPT, payload: cart });
export const updateReceipt = (fields: CartAnswer) => ({ type: UPDATE_RECEIPT, payload: fields });
export const shouldPersistReceipt = (persist: boolean) => ({
  type: SHOULD_PERSIST_RECEIPT,
  payload: persist,
});
export const clearReceipt = () => ({ type: CLEAR_RECEIPT });
export const clearTransaction = () => ({ type: CLEAR_TRANSACTION });
export const clearTransactionPending = () => ({ type: CLEAR_TRANSACTION_PENDING });
