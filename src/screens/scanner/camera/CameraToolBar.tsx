import { StyleSheet } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

import { type CleverTapProps } from '@/components/analytics';
import { Icon } from '@/components/Icon';
import { Touchable } from '@/components/Touchable';
import { isSmallScreen } from '@/core/device';
import { type SheetPosition } from '@/core/scanner';
import { t } from '@/i18n';
import { Colors, MIDDLE } from '@/theme';

import { useCameraPermission } from '../useCameraPermission';
import { hasCameraToolBar } from './cameraRules';
import { LensSelector } from './LensSelector';
import { TIGHT, useFreeHeight } from './useFreeHeight';

interface TorchProps {
  torchOn: boolean;
  toggleTorch(): void;
  cleverTap: CleverTapProps;
}

interface CameraToolBarProps extends Omit<TorchProps, 'toggleTorch'> {
  /** Without a camera there is no torch. */
  toggleTorch?: () => void;
  sheetState: SheetPosition;
  /** The sheet's heights in points, the lowest first. */
  snapPoints: readonly number[];
  /** How much higher than usual the bar is. */
  lift: number;
  cartLoaded: boolean;
}

const ABOVE_SHEET = 32;
const enter = FadeIn.duration(300).delay(200);

export function CameraToolBar({
  sheetState,
  snapPoints,
  lift,
  cartLoaded,
  toggleTorch,
  ...torch
}: CameraToolBarProps) {
  const { hasCameraPermission } = useCameraPermission();
  const [lowest = 0] = snapPoints;
  const isTight = useFreeHeight(lowest) < TIGHT || isSmallScreen;
  if (!hasCameraPermission || !hasCameraToolBar(sheetState, cartLoaded)) return null;
  return (
    <Animated.View
      entering={enter}
      pointerEvents="box-none"
      style={[styles.bar, { bottom: lowest + ABOVE_SHEET + lift }]}
    >
      <LensSelector />
      {toggleTorch && <Torch {...torch} toggleTorch={toggleTorch} isSmall={isTight} />}
    </Animated.View>
  );
}

function Torch({ torchOn, toggleTorch, cleverTap, isSmall }: TorchProps & { isSmall: boolean }) {
  const name = cleverTap.name && `${cleverTap.name} toggle torch`;
  return (
    <Touchable
      role="switch"
      aria-checked={torchOn}
      aria-label={t('screens.scanner.toolbar.torch')}
      cleverTap={{ ...cleverTap, name, props: { ...cleverTap.props, value: !torchOn } }}
      onPress={toggleTorch}
      style={[styles.torch, isSmall && styles.small]}
    >
      <Icon
        name={torchOn ? 'flashlight' : 'flashlight-off'}
        size={32}
        color={torchOn ? Colors.DarkCyan : Colors.LightGray}
      />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 0, right: 0, alignItems: 'center', justifyContent: 'flex-end' },
  torch: {
    position: 'absolute',
    right: 24,
    bottom: -3,
    width: 64,
    height: 64,
    borderRadius: 32,
    ...MIDDLE,
    backgroundColor: Colors.White,
  },
  small: { bottom: 16 - ABOVE_SHEET, width: 48, height: 48 },
});
