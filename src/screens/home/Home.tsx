import { BottomSheetScrollView } from '@gorhom/bottom-sheet';
import { StyleSheet, View } from 'react-native';
import Animated, { interpolate, useAnimatedStyle } from 'react-native-reanimated';

import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { isAndroid, SCREEN_HEIGHT } from '@/core/device';
import { type SheetStateProps } from '@/core/scanner';
import { useAppSelector } from '@/core/store';

import { getHomeStart, LocationPillMain } from '../scanner/public';
import { ParkingView } from './ParkingView';
import { QuickActions } from './QuickActions';
import { RateTransaction } from './RateTransaction';
import { getHomeFlags } from './rules';

const WHOLLY_SEEN = 300;
const PILL_SPACE = 80;

/** Between which positions of the sheet the content fades in: at the lower one only the pill is to be seen. */
export function fadeRange(homeStart: number, screenHeight = SCREEN_HEIGHT): [from: number, to: number] {
  const lowest = screenHeight - homeStart;
  const hidden = lowest - (isAndroid ? 200 : 100);
  return [WHOLLY_SEEN, hidden > WHOLLY_SEEN ? hidden : Math.max(lowest, WHOLLY_SEEN + 1)];
}

/** The sheet at rest: the parking, what the user does most, and what lies around. */
export function Home({
  sheetState,
  sheetAnimValue,
  showQuickActions,
  establishment,
  transaction,
  ...sheet
}: SheetStateProps) {
  const { componentId, cleverTapName } = sheet;
  const remoteConfigFeatureFlags = useAppSelector((state) => state.remoteConfigFeatureFlags);
  const flags = getHomeFlags({ remoteConfigFeatureFlags });
  const isLow = sheetState.index === 0;
  const hasPill = flags.locationPillVisible;
  const canRate = flags.canRate && !!transaction.receipt.id;

  const [from, to] = fadeRange(getHomeStart(showQuickActions));
  const fading = useAnimatedStyle(() => {
    const low = interpolate(sheetAnimValue.value, [from, to], [0, 1], 'clamp');
    return {
      opacity: showQuickActions ? 1 : 1 - low,
      // The pill leaves its room to the content as the sheet rises.
      transform: [{ translateY: hasPill ? (low - 1) * PILL_SPACE : 0 }],
    };
  });
  const unseen = isLow && !showQuickActions;

  return (
    <BottomSheetScrollView contentContainerStyle={styles.body}>
      {hasPill && (
        <View style={styles.pill}>
          {isLow && <LocationPillMain {...sheet} {...{ sheetAnimValue, establishment }} />}
        </View>
      )}
      <Animated.View style={fading} aria-hidden={unseen} pointerEvents={unseen ? 'none' : 'auto'}>
        {canRate && (
          <RateTransaction
            key={transaction.receipt.id}
            componentId={componentId}
            transaction={transaction}
            style={[styles.inset, styles.below]}
          />
        )}
        {flags.quickActions && (
          <QuickActions
            {...sheet}
            featureFlags={flags}
            showValet={showQuickActions}
            style={[styles.inset, styles.below]}
          />
        )}
        <ParkingView {...{ componentId, establishment, cleverTapName }} style={styles.below} />
      </Animated.View>
    </BottomSheetScrollView>
  );
}

const styles = StyleSheet.create({
  // The pay button floats over the end.
  body: { paddingBottom: 96 },
  pill: { height: PILL_SPACE - 24 },
  inset: { marginHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  below: { marginTop: 24 },
});
