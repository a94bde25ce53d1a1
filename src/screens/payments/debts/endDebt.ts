import { refreshWallet } from '@/core/cart/refreshWallet';
import { TRANSACTION_STATUS } from '@/core/constants/transaction';
import { showSnackBar } from '@/core/feedback';
import { getStateStore } from '@/core/store';
import { clearTransactionPending, updateReceipt } from '@/core/store/transaction/actions';
import { t } from '@/i18n';
import { navigation } from '@/platform/navigation';

let told = '';
/** The summary that was opened last for each owed stay, by the stay's order. */
export const debtSummaries = new Map<string, string>();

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
  void navigation.dismissOverlay(debtSummaries.get(orderId) ?? '');
  refreshWallet();
}
