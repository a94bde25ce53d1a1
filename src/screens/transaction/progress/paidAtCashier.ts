import { showReceipt } from '@/core/cart/purchase';
import { WAITS } from '@/core/cart/waits';
import { SHEET_STATES, type SheetStateProps } from '@/core/scanner';
import { type AppDispatch } from '@/core/store';
import { clearTransaction, shouldPersistReceipt } from '@/core/store/transaction/actions';
import { type Cart } from '@/core/store/transaction/cart';

interface PaidCart extends Pick<SheetStateProps, 'setNewState'> {
  cart: Cart;
  dispatch: AppDispatch;
}

/** The parking took the money itself. While the car is inside its driver still needs the ticket on the receipt. */
export function handlePaidCartCashier({ cart, dispatch, setNewState }: PaidCart) {
  const { ticketOut, valetUrl } = cart.items?.[0]?.metadata ?? {};
  if (ticketOut) {
    setNewState({ state: SHEET_STATES.HOME }, true);
    dispatch(clearTransaction());
    return;
  }
  dispatch(shouldPersistReceipt(true));
  dispatch(showReceipt({ cart }));
  const state = valetUrl ? SHEET_STATES.VALET_TRANSACTION_SUCCESS : SHEET_STATES.PARKING_TRANSACTION_SUCCESS;
  setTimeout(() => setNewState({ state }, true), WAITS.cashierReceipt);
}
