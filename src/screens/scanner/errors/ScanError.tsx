import { type ComponentType } from 'react';
import Animated, { FadeIn, ReduceMotion } from 'react-native-reanimated';

import errorPicture from '@/assets/pictures/errorTicket.svg';
import parkingIntermittent from '@/assets/pictures/parkingIntermittent.svg';
import parkingOffline from '@/assets/pictures/parkingOffline.svg';
import { fetchPicturesAhead } from '@/components/Picture';
import { ERR_TYPES } from '@/core/constants/transaction';
import { type SheetStateProps } from '@/core/scanner';
import { FILL } from '@/theme';

import { CampaignErrors } from './CampaignErrors';
import { DoubleCheckErrors } from './DoubleCheckErrors';
import { GENERIC_ERROR, ScannerError } from './PlainErrors';
import { ParkingErrors } from './TicketErrors';

void fetchPicturesAhead([errorPicture, parkingIntermittent, parkingOffline]);

const FAMILIES: Record<string, ComponentType<SheetStateProps>> = {
  [ERR_TYPES.TRANSACTION]: ParkingErrors,
  [ERR_TYPES.CAMPAIGN]: CampaignErrors,
  [ERR_TYPES.DOUBLE_CHECK]: DoubleCheckErrors,
  [ERR_TYPES.VALET]: ScannerError,
};

const appear = FadeIn.duration(500).reduceMotion(ReduceMotion.Never);

/** Why a scan or a search failed, and the way on. */
export function ScanError(props: SheetStateProps) {
  const View = FAMILIES[props.error?.type ?? ''] ?? GENERIC_ERROR;
  return (
    <Animated.View entering={appear} style={FILL}>
      <View {...props} />
    </Animated.View>
  );
}
