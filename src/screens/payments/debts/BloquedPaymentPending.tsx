import { BottomSheetScrollView } from '@gorhom/bottom-sheet';

import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { type SheetStateProps } from '@/core/scanner';
import { SCREENS_CONSTANTS } from '@/core/screens';

import { BloquedPaymentPendingComponent } from './BloquedPaymentPendingComponent';

/** The scanner's sheet while a payment is pending. */
export const BloquedPaymentPending = ({ componentId }: Pick<SheetStateProps, 'componentId'>) => (
  <BottomSheetScrollView contentContainerStyle={content}>
    <BloquedPaymentPendingComponent componentId={componentId} fromId={SCREENS_CONSTANTS.LOGGED.SCANNER} />
  </BottomSheetScrollView>
);

const content = { paddingTop: 32, paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT, paddingBottom: 32 };
