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

export function cartStateOf({
  doubleCheck,
  quilletMode,
  isSingleCheckDigital,
}: Pick<TransactionState, 'doubleCheck' | 'quilletMode' | 'isSingleCheckDigital'>): SheetStateName {
  if (doubleCheck) return 'DIGITAL_TICKET';
  if (quilletMode) return 'VALET_TRANSACTION';
  return isSingleCheckDigital ? 'PARKING_TRANSACTION_DIGITAL' : 'PARKING_TRANSACTION';
}

export interface FirstState {
  /** Empty: the search for the nearest parking decides. */
  state: SheetStateName | '';
  parking?: Establishment;
}

/** What the scanner opens with. */
export function chooseFirstState(transaction: TransactionState, hasLocation: boolean): FirstState {
  if (transaction.checkTransactionActiveError) return { state: 'GENERIC_ERROR_MULTICHECK' };
  if (transaction.id) return { state: cartStateOf(transaction), parking: transaction.parking };
  const parking = getPendingReceipt(transaction);
  if (parking) return { state: 'PARKING_TRANSACTION_SUCCESS', parking };
  // What is owed shows by itself, and stays in sight when the user has just refused to say where the phone is.
  const isOwing = isTransactionPaymentPending(transaction.paymentPending);
  return { state: hasLocation || isOwing ? '' : 'LOCATION_PERMISSION' };
}
