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

const GAP = 24;
const PILL = 56;
const TAB_BAR = 100;

/**
 * Between which positions of the sheet's top edge the content comes into sight. Where valet is offered the actions are
 * always there, and only what follows them waits: the pay button floats over its place.
 */
export function fadeRange(homeStart: number, withValet: boolean, height = SCREEN_HEIGHT): [number, number] {
  const lowest = height - homeStart - TAB_BAR;
  if (withValet) return [lowest - 150, lowest];
  const hidden = height - homeStart - (isAndroid ? 200 : 100);
  // On a low window the sheet rests where the content would be wholly in sight.
  return [300, hidden > 300 ? hidden : Math.max(lowest, 301)];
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

  const [from, to] = fadeRange(getHomeStart(showQuickActions), showQuickActions);
  const fading = useAnimatedStyle(() => ({
    opacity: interpolate(sheetAnimValue.value, [from, to], [1, 0], 'clamp'),
  }));
  // The pill leaves its room to the content as the sheet rises.
  const rising = useAnimatedStyle(() => ({
    transform: [
      { translateY: hasPill ? interpolate(sheetAnimValue.value, [from, to], [-PILL - GAP, 0], 'clamp') : 0 },
    ],
  }));
  const unseen = { 'aria-hidden': isLow, pointerEvents: isLow ? 'none' : 'auto' } as const;

  return (
    <BottomSheetScrollView contentContainerStyle={styles.body}>
      {hasPill && (
        <View style={styles.pill}>
          {isLow && <LocationPillMain {...sheet} {...{ sheetAnimValue, establishment }} />}
        </View>
      )}
      <Animated.View style={[styles.parts, rising]}>
        <Animated.View {...(!showQuickActions && unseen)} style={[styles.parts, !showQuickActions && fading]}>
          {canRate && (
            <RateTransaction
              key={transaction.receipt.id}
              componentId={componentId}
              transaction={transaction}
              style={styles.inset}
            />
          )}
          {flags.quickActions && (
            <QuickActions {...sheet} featureFlags={flags} showValet={showQuickActions} style={styles.inset} />
          )}
        </Animated.View>
        <Animated.View {...unseen} style={fading}>
          <ParkingView {...{ componentId, establishment, cleverTapName }} />
        </Animated.View>
      </Animated.View>
    </BottomSheetScrollView>
  );
}

const styles = StyleSheet.create({
  // The pay button floats over the end.
  body: { gap: GAP, paddingBottom: 96 },
  parts: { gap: GAP },
  pill: { height: PILL },
  inset: { marginHorizontal: MARGIN_HORIZONTAL_DEFAULT },
});
