import { type SheetStateProps } from '@/core/scanner';

import { type ScannerFunctions } from './flow';

export interface ModalValetParkingProps extends Pick<
  SheetStateProps,
  'establishment' | 'setNewEstablishment' | 'showPicker'
> {
  visible?: boolean;
  /** The ticket that a link has brought. */
  qx_ticket: string;
  onScanValet: ScannerFunctions['onScanValet'];
  onClose(): void;
}

export function ModalValetParking(_: ModalValetParkingProps) {
  return null;
}
