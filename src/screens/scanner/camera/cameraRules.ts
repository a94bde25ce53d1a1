import { type SheetPosition, type SheetStateName } from '@/core/scanner';
import { type TransactionState } from '@/core/store/initialState';

type Cart = Pick<TransactionState, 'id' | 'cartLoaded' | 'paymentInProgress'>;
type States = readonly (SheetStateName | '')[];

const READING: States = [
  'HOME',
  'PAY_PARKING_INSTRUCTIONS',
  'SCAN_DISCOUNT_INFO',
  'LOADING',
  'BLOQUED_PAYMENT_PENDING',
  'SCAN_VALET_PARKING',
];
const READING_BELOW_CART: States = ['PARKING_TRANSACTION', 'DIGITAL_TICKET'];
const PAUSED_WHEN_RAISED: States = ['PAY_PARKING_INSTRUCTIONS', 'SCAN_DISCOUNT_INFO'];
const BACKDROP_SHEET_STATES: States = [
  'LOADING',
  'ERROR',
  'SEARCH_INITIAL_PARKING',
  'CONFIRM_PARKING',
  'SCAN_DISCOUNT_RESULT',
];

/** Whether the camera reads codes. */
export function isCameraEnabled(
  { state, index }: SheetPosition,
  { cartLoaded, paymentInProgress }: Pick<Cart, 'cartLoaded' | 'paymentInProgress'>,
) {
  if (state === 'HOME' && index === 1) return false;
  if (READING.includes(state)) return true;
  // Another ticket would take the place of one that is being paid, and nobody would learn how that ends.
  return READING_BELOW_CART.includes(state) && index === 0 && cartLoaded && !paymentInProgress;
}

const isRaised = ({ state, index }: SheetPosition) => PAUSED_WHEN_RAISED.includes(state) && index === 1;

export const isCameraPaused = (position: SheetPosition, isBusy: boolean) =>
  position.state === 'LOADING' || isBusy || isRaised(position);

/** A raised cart leaves nothing of the camera in sight, only its own header. */
const hidesCamera = ({ state, index }: SheetPosition) => state === 'PARKING_TRANSACTION' && index === 1;

export const hasBackDrop = (position: SheetPosition, { id, cartLoaded, paymentInProgress }: Cart) =>
  BACKDROP_SHEET_STATES.includes(position.state) ||
  isRaised(position) ||
  (!!id && (!cartLoaded || paymentInProgress) && !hidesCamera(position));

const TOOLBAR: States = ['HOME', 'PAY_PARKING_INSTRUCTIONS', 'SCAN_DISCOUNT_INFO', 'SCAN_VALET_PARKING'];

export const hasCameraToolBar = ({ state, index }: SheetPosition, cartLoaded: boolean) =>
  state === 'LOADING' ||
  (index === 0 && (TOOLBAR.includes(state) || (READING_BELOW_CART.includes(state) && cartLoaded)));
