import { isTransactionPaymentPending } from '@/core/facade/carts';
import { type Establishment, type SheetStateName } from '@/core/scanner';
import { type TransactionState } from '@/core/store/initialState';

/** The receipt of a digital ticket whose car is still inside. */
export function getPendingReceipt({ receipt, shouldPersistReceipt }: TransactionState): Establishment | null {
  const metadata = (receipt.items?.[0]?.metadata ?? {}) as Record<string, string | undefined>;
  if (!shouldPersistReceipt || metadata.parkingType !== 'SINGLE_CHECK_DIGITAL' || metadata.ticketOut)
    return null;
  const { parkingImageDc } =
    (receipt.data as { parking?: { parkingImageDc?: string | null } } | null)?.parking ?? {};
  return { id: metadata.parkingId, name: metadata.parkingName, parkingImageDc };
}

interface CartKind {
  quilletMode?: boolean;
  doubleCheck?: boolean;
  isSingleCheckDigital?: boolean;
}

/** Where a found cart is shown. */
export function determineSheetState({
  quilletMode,
  doubleCheck,
  isSingleCheckDigital,
}: CartKind): SheetStateName {
  if (quilletMode) return 'VALET_TRANSACTION';
  if (doubleCheck) return 'DIGITAL_TICKET';
  return isSingleCheckDigital ? 'PARKING_TRANSACTION_DIGITAL' : 'PARKING_TRANSACTION';
}

/** Whether the sheet opens whole (1) or leaves the camera in view. */
export function determineSheetIndex({
  quilletMode,
  doubleCheck,
  isExpired,
  methodType,
  applePaySupported,
}: CartKind & { isExpired: boolean; methodType?: string | null; applePaySupported: boolean }): 0 | 1 {
  if (quilletMode) return 1;
  if (doubleCheck && methodType) return methodType === 'APPLE_PAY' && !applePaySupported ? 1 : 0;
  return isExpired ? 0 : 1;
}

export interface FirstState {
  /** Empty: the search for the nearest parking decides. */
  state: SheetStateName | '';
  parking?: Establishment;
}

/** What the scanner opens with. */
export function chooseFirstState(transaction: TransactionState, hasLocation: boolean): FirstState {
  if (transaction.checkTransactionActiveError) return { state: 'GENERIC_ERROR_MULTICHECK' };
  const { id, doubleCheck, quilletMode } = transaction;
  if (id) {
    const state = determineSheetState({ ...transaction, quilletMode: quilletMode && !doubleCheck });
    return { state, parking: transaction.parking };
  }
  const parking = getPendingReceipt(transaction);
  if (parking) return { state: 'PARKING_TRANSACTION_SUCCESS', parking };
  // What is owed shows by itself, and stays in sight when the user has just refused to say where the phone is.
  const isOwing = isTransactionPaymentPending(transaction.paymentPending);
  return { state: hasLocation || isOwing ? '' : 'LOCATION_PERMISSION' };
}
