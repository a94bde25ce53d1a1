import { refreshWallet } from '@/core/cart/refreshWallet';
import { TRANSACTION_STATUS } from '@/core/constants/transaction';
import { EventsApi } from '@/core/events/bus';
import { showSnackBar } from '@/core/feedback';
import { getStateStore } from '@/core/store';
import { clearTransactionPending, updateReceipt } from '@/core/store/transaction/actions';
import { t } from '@/i18n';

let told = '';
/** Tells the `orderId` of an owed stay that is paid. */
export const DEBT_ENDED = 'DEBT_ENDED';

/** The stay that was owed is paid. Each tab that asks for it may find out, and so does the summary that paid it. */
export function endDebt(orderId: string) {
  const { dispatch, getState } = getStateStore();
  if (told !== orderId)
    showSnackBar({
      title: t('screens.digitalTicketSummary.paymentSuccess.title'),
      legend: t('screens.digitalTicketSummary.paymentSuccess.legend'),
    });
  told = orderId;
  if (getState().transaction.receipt.id === orderId)
    dispatch(updateReceipt({ status: TRANSACTION_STATUS.PAID }));
  dispatch(clearTransactionPending());
  EventsApi.EmitEvent({ EVENT: DEBT_ENDED, data: { orderId } });
  refreshWallet();
}
