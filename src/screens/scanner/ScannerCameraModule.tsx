import { StyleSheet, View } from 'react-native';

import { type Establishment, type SheetPosition } from '@/core/scanner';
import { type TransactionState } from '@/core/store/initialState';
import { Colors } from '@/theme';

import { type ScannerFunctions } from './flow';

export interface ScannerCameraProps {
  componentId: string;
  /** Codes are read; the picture runs as well unless it is paused. */
  isEnabled?: boolean;
  isPaused?: boolean;
  torchOn?: boolean;
  /** Takes each confirmed scan; the next one waits until it has completed. */
  onScan: ScannerFunctions['onScan'];
  est: Establishment;
  sheetState: SheetPosition;
  validationMode?: boolean;
  quilletMode?: boolean;
  transaction: TransactionState;
}

export function ScannerCameraModule(_: ScannerCameraProps) {
  return <View style={[StyleSheet.absoluteFill, { backgroundColor: Colors.LightGray }]} />;
}
