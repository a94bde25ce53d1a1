import { type SheetStateName } from '@/core/scanner';

export const COUPON_BOOK_STATUS = {
  ACTIVE: 'ACTIVE',
  CONTROL_GROUP: 'CONTROL_GROUP',
  PURCHASED: 'PURCHASED',
  EXCLUDED: 'EXCLUDED',
} as const;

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
