import { isSmallScreen } from '@/core/device';
import { type SheetStateProps } from '@/core/scanner';
import { SCREENS_CONSTANTS } from '@/core/screens';
import { SheetScroll } from '@/screens/scanner/public';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/theme';

import { BloquedPaymentPendingComponent } from './BloquedPaymentPendingComponent';

/** The scanner's sheet while a payment is pending. */
export const BloquedPaymentPending = ({
  componentId,
  sheetState,
}: Pick<SheetStateProps, 'componentId' | 'sheetState'>) => (
  <SheetScroll isLow={sheetState.index === 0} contentContainerStyle={content}>
    <BloquedPaymentPendingComponent componentId={componentId} fromId={SCREENS_CONSTANTS.LOGGED.SCANNER} />
  </SheetScroll>
);

const content = {
  // Less on a small phone, so that the button is visible.
  paddingTop: isSmallScreen ? 10 : 32,
  paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT,
  paddingBottom: 32,
};
