import { refreshWallet } from '@/core/cart/refreshWallet';
import { TRANSACTION_STATUS } from '@/core/constants/transaction';
import { showSnackBar } from '@/core/feedback';
import { getStateStore } from '@/core/store';
import { clearTransactionPending, updateReceipt } from '@/core/store/transaction/actions';
import { t } from '@/i18n';

/** The stay that was owed is paid. */
export function endDebt(orderId: string) {
  const { dispatch, getState } = getStateStore();
  showSnackBar({
    title: t('screens.digitalTicketSummary.paymentSuccess.title'),
    legend: t('screens.digitalTicketSummary.paymentSuccess.legend'),
  });
  if (getState().transaction.receipt.id === orderId)
    dispatch(updateReceipt({ status: TRANSACTION_STATUS.PAID }));
  dispatch(clearTransactionPending());
  refreshWallet();
}
