import { type TicketKind } from '@/core/constants';
import { type Establishment, type ScanData, type SheetStateProps } from '@/core/scanner';
import { type Discount } from '@/core/documents/discount';
import { type CartAnswer } from '@/core/store/transaction/cart';

/** What the scanner's screen lends to the ticket flows. */
export interface FlowInput extends Pick<
  SheetStateProps,
  | 'componentId'
  | 'sheetState'
  | 'setSheetState'
  | 'setNewState'
  | 'goToLastState'
  | 'scanData'
  | 'clearScanData'
  | 'setErr'
  | 'clearError'
  | 'setNewEstablishment'
  | 'showPicker'
  | 'setErrLoading'
  | 'setShowingDialog'
> {
  setScanData(scan: ScanData[]): void;
  setScanResult(discount: Discount | null): void;
  setLoadingDC(on: boolean): void;
}

export interface ScanInput {
  scan: ScanData[];
  establishment: Establishment;
}

/** What the ticket flows give to the screen and, through it, to the sheet's views. */
export interface ScannerFunctions extends Pick<
  SheetStateProps,
  | 'searchTicket'
  | 'unansweredSearch'
  | 'forgetSearch'
  | 'retrySearch'
  | 'cancelSearch'
  | 'checkTransactionActive'
  | 'setOnConfirmParking'
  | 'onConfirmParking'
  | 'onCancelConfirmParking'
  | 'confirmParkingState'
  | 'paymentData'
  | 'hasWalletBalance'
  | 'checkedSpecialDiscount'
  | 'setCheckedSpecialDiscount'
> {
  /** Completes when the scan has been dealt with; the camera reads nothing until then. */
  onScan(input: ScanInput): Promise<void>;
  onScanValet(input: ScanInput): Promise<void>;
  walletBalance: number;
}

/** A cart that a search has found, with what is known of its ticket. */
export interface FoundTicket {
  ticket?: string;
  cart: CartAnswer;
  establishment: Establishment;
  fromManual?: boolean;
  doubleCheck?: boolean;
  quilletMode?: boolean;
  isSingleCheckDigital?: boolean;
  transactionType?: TicketKind;
}
