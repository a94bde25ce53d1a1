import { askProgress, findOut, followOrder, LATEST_CHARGE, type SentPayment } from '@/core/cart/followOrder';
import { refreshWallet } from '@/core/cart/refreshWallet';
import { PARKING_TRANSACTION_STAGES, TRANSACTION_STATUS } from '@/core/constants/transaction';
import { showSnackBar, type SnackBar } from '@/core/feedback';
import { t, type TextKey } from '@/i18n';
import { navigation } from '@/platform/navigation';

const UNSURE_DURATION = 8000;

const tell = (title: TextKey, legend: TextKey, duration = UNSURE_DURATION) =>
  showSnackBar({ type: 'info', title: t(title), legend: t(legend), duration, hideCloseButton: false });

/** A payment was sent and never answered, and the server is still asked about it. Gives the way to take that back. */
export const tellUnsure = () =>
  tell('common.paymentDoubt.title', 'common.paymentDoubt.legend', LATEST_CHARGE);

/** What was unsure has turned out not to have been charged. */
export const tellNotCharged = () =>
  tell('common.paymentDoubt.notCharged.title', 'common.paymentDoubt.notCharged.legend');

/** Tells that nobody knows yet. */
export interface UnsureNotice {
  /** Somebody knows. */
  takeBack: () => void;
  /** Nothing was charged. */
  deny: () => void;
}

function showUnsureNotice(): UnsureNotice {
  const takeBack = tellUnsure();
  return {
    takeBack,
    deny() {
      takeBack();
      tellNotCharged();
    },
  };
}

interface Unanswered<Payment> {
  sent?: SentPayment;
  begin: (payment: Payment) => void;
  /** Nobody knows soon: the user may go on, and pay again. */
  release: () => void;
  settle?: () => void;
  /** None where the user has left what was paid. */
  showUnsure?: () => UnsureNotice | undefined;
}

/** Asks what became of a payment that was never answered. As long as nobody knows, a notice says so. */
export function awaitUnanswered<Payment>(
  wish: string,
  ask: () => Promise<Payment | undefined>,
  { sent, begin, release, settle, showUnsure = showUnsureNotice }: Unanswered<Payment>,
) {
  let notice: UnsureNotice | undefined;
  findOut(wish, ask, {
    sent,
    begin(payment) {
      notice?.takeBack();
      begin(payment);
    },
    tell() {
      release();
      notice = showUnsure();
      return notice?.takeBack;
    },
    settle() {
      settle?.();
      if (notice) notice.deny();
      else tellNotCharged();
    },
  });
}

const { CREATED, ACTIVE, IN_PROGRESS, PAID } = TRANSACTION_STATUS;
const WAITING: (string | undefined)[] = [CREATED, ACTIVE];
const { VALIDATING_FARES, CHARGING, APPLEPAY_PAYMENT_FLOW } = PARKING_TRANSACTION_STAGES;
const BEFORE_CHARGE: (string | undefined)[] = [VALIDATING_FARES, CHARGING, APPLEPAY_PAYMENT_FLOW];

/** A late payment is under way, and another ticket has taken the place of its own. */
export const tellOfOtherTicket = (orderId: string) =>
  followOrder(askProgress(orderId), ({ stage, status }, waited) => {
    if (status === IN_PROGRESS || (WAITING.includes(status) && waited < LATEST_CHARGE)) return true;
    refreshWallet();
    // What came after the charge, a refund or an invoice, may have changed the status already.
    if (status === PAID || (stage && !BEFORE_CHARGE.includes(stage)))
      tell('common.paymentDoubt.otherTicket.title', 'common.paymentDoubt.otherTicket.legend');
    else tellNotCharged();
    return false;
  });

/** The end of a payment comes into view where it was begun. Who has gone to another tab meanwhile hears of it there. */
export function tellElsewhere(componentId: string, news: Pick<SnackBar, 'type' | 'title'>) {
  if (!navigation.isElsewhere(componentId)) return;
  showSnackBar({ ...news, legend: t('common.paymentDoubt.elsewhere'), duration: UNSURE_DURATION });
}
