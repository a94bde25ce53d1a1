import { type SheetStateProps } from '@/core/scanner';

export interface PayParkingButtonProps extends Pick<
  SheetStateProps,
  | 'componentId'
  | 'cleverTapName'
  | 'establishment'
  | 'setNewState'
  | 'setNewEstablishment'
  | 'showPicker'
  | 'setOnConfirmParking'
  | 'refreshingLocation'
> {
  visible?: boolean;
}

export function PayParkingButton(_: PayParkingButtonProps) {
  return null;
}
