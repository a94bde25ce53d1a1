import { SHEET_STATES, type SheetStateProps } from '@/core/scanner';
import { useAppDispatch } from '@/core/store';
import { setPaymentInProgress } from '@/core/store/transaction/actions';
import { useLateCharge } from '@/screens/COMMON/lateCharge';

/** The way from an open ticket to its payment. One that was in doubt takes it by itself, should it arrive. */
export function useTicketPayment({
  transaction,
  setNewState,
}: Pick<SheetStateProps, 'transaction' | 'setNewState'>) {
  const dispatch = useAppDispatch();
  function showPayment() {
    dispatch(setPaymentInProgress(true));
    setNewState({ state: SHEET_STATES.PARKING_TRANSACTION_IN_PROGRESS });
  }
  useLateCharge(transaction, { begin: showPayment });
  return showPayment;
}
