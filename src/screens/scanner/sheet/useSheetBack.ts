import { SHEET_STATES, type SheetStateName, type SheetStateProps } from '@/core/scanner';
import { getStateStore } from '@/core/store';
import { clearTransaction } from '@/core/store/transaction/actions';
import { useBack } from '@/platform/navigation';

const HAVE_A_WAY_BACK: readonly (SheetStateName | '')[] = [
  'MANUAL_CAPTURE',
  'PAY_PARKING_INSTRUCTIONS',
  'SCAN_DISCOUNT_INFO',
  'SCAN_DISCOUNT_RESULT',
  'SCAN_VALET_PARKING',
  'WEB_VALIDATION',
  'ACTIONS',
  'PARKING_CONNECTION_STATUS',
  'ERROR',
];
const AT_WORK: readonly (SheetStateName | '')[] = [
  'LOADING',
  'PARKING_TRANSACTION_IN_PROGRESS',
  'VALET_TRANSACTION_IN_PROGRESS',
];

type BackProps = Pick<
  SheetStateProps,
  | 'sheetState'
  | 'transaction'
  | 'hasWalletBalance'
  | 'setNewState'
  | 'minimizeSheet'
  | 'goToLastState'
  | 'onCancelConfirmParking'
  | 'clearError'
  | 'clearScanData'
>;

/** The valet's ticket is forgotten; another can be scanned. */
export function leaveValetCart(setNewState: SheetStateProps['setNewState']) {
  setNewState({ state: SHEET_STATES.SCAN_VALET_PARKING }, true);
  getStateStore().dispatch(clearTransaction());
}

/** The system's back does what the buttons in sight do; only from the lowest sheet it leaves the screen. */
export function useSheetBack({ sheetState: { state, index }, transaction, ...sheet }: BackProps) {
  useBack(() => {
    if (AT_WORK.includes(state)) return true;
    // A digital ticket's cart has one height only, and lies over its ticket.
    const liesOverTicket = state === 'PARKING_TRANSACTION' && transaction.isSingleCheckDigital;
    if (state === 'VALET_TRANSACTION' && transaction.cartLoaded) {
      // While it is paid only its button leaves it: the receipt leads to the page that calls the car.
      if (!transaction.paymentInProgress) leaveValetCart(sheet.setNewState);
    } else if (state === 'CONFIRM_PARKING') sheet.onCancelConfirmParking();
    else if (liesOverTicket || HAVE_A_WAY_BACK.includes(state)) {
      if (state === 'ERROR') {
        sheet.clearScanData();
        sheet.clearError();
      }
      sheet.goToLastState();
    } else if (index === 1) {
      // A digital ticket that nothing can pay stays open.
      const stays = state === 'DIGITAL_TICKET' && !transaction.paymentMethod.type && !sheet.hasWalletBalance;
      if (!stays) sheet.minimizeSheet();
    } else return false;
    return true;
  });
}
