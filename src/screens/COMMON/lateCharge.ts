import { askForStart, askProgress } from '@/core/cart/followOrder';
import { TRANSACTION_STATUS } from '@/core/constants/transaction';
import { getStateStore } from '@/core/store';
import { type TransactionState } from '@/core/store/initialState';
import {
  endPayment,
  SET_TRANSACTION,
  setPaymentInProgress,
  updateTransactionPaymentMethod,
} from '@/core/store/transaction/actions';
import { type Cart } from '@/core/store/transaction/cart';

import { showPaymentUnknown } from './paymentDialogs';
import { awaitUnanswered, tellOfOtherTicket, ticketSubject } from './paymentDoubt';

interface LateCharge {
  /** Now, unless nobody has asked since. */
  sentAt?: number;
  /** The payment has arrived after all, and its ticket is the open one. */
  begin: () => void;
  /** Before the user is told. False: nothing is shown. */
  beforeNotice?: () => boolean | void;
  onClose?: () => void;
}

const { PAID_IN_CASHIER, ERROR_VERIFYING_FARE, PRICE_CHANGE } = TRANSACTION_STATUS;
/** Whatever became of the request, the parking has spoken. */
const DECIDED: (string | undefined)[] = [PAID_IN_CASHIER, ERROR_VERIFYING_FARE, PRICE_CHANGE];
const hasBegun = ({ stage, status }: Cart) => !!stage || DECIDED.includes(status);

/**
 * A ticket's payment was sent and never answered. The server is asked until it is known what became of it; once the user
 * has been told, the ticket can be paid again. `paid` is the ticket as it stood then.
 */
export function awaitLateCharge(
  paid: TransactionState,
  { sentAt = Date.now(), begin, beforeNotice, onClose }: LateCharge,
) {
  const { dispatch, getState } = getStateStore();
  const isOpen = () => getState().transaction.id === paid.id;
  const about = ticketSubject(paid);
  const payingWith = paid.payingWith ?? paid.paymentMethod;
  awaitUnanswered(paid.id, askForStart(askProgress(paid.id), hasBegun, paid.cart), {
    about,
    sentAt,
    release() {
      // Kept, so that it is asked for again if the app is closed meanwhile.
      if (isOpen()) dispatch(setPaymentInProgress(false, { payingSince: sentAt, payingWith }));
    },
    showUnsure: () =>
      beforeNotice?.() === false ? undefined : showPaymentUnknown(about, 'legendLost', onClose),
    begin() {
      // Deleted meanwhile, the ticket comes back: its payment has an end to tell. Another one's receipt stays in view.
      const { id, receipt } = getState().transaction;
      if (!id && !receipt.id) dispatch(SET_TRANSACTION(paid));
      if (!isOpen()) return void tellOfOtherTicket(paid);
      // Another method may have been chosen since, or refused.
      dispatch(updateTransactionPaymentMethod(payingWith));
      begin();
    },
    settle() {
      if (isOpen()) dispatch(endPayment());
    },
  });
}
