import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';

import { ErrorRetry, LogoLoader, Text, Touchable } from '@/components';
import { Icon } from '@/components/Icon';
import { SCREEN_HEIGHT, useInsets } from '@/core/device';
import { t } from '@/i18n';
import { clearCurrentOverlay } from '@/navigation/currentOverlay';
import { navigation, useBack } from '@/platform/navigation';
import { Colors, useTheme } from '@/theme';

const TIME_IN = 400;
const TIME_OUT = 200;

interface LinkSheetProps {
  componentId: string;
  /** How far below the top of the screen it ends. */
  top: number;
  isLeaving: boolean;
  onBack: () => unknown;
  backDisabled?: boolean;
  /** The agreement is being made. */
  isBusy: boolean;
  /** There when something failed. */
  error?: { title: string; retry: () => unknown };
  children?: ReactNode;
}

/** The sheet over the app on which an account at a payment provider is linked. */
export function LinkSheet({
  componentId,
  top,
  isLeaving,
  onBack,
  backDisabled = false,
  isBusy,
  error,
  children,
}: LinkSheetProps) {
  const { theme } = useTheme();
  const { bottom } = useInsets();
  const motion = useSharedValue(0);

  useEffect(() => {
    const duration = isLeaving ? TIME_OUT : TIME_IN;
    motion.value = withTiming(isLeaving ? 0 : 1, { duration, reduceMotion: ReduceMotion.Never });
    if (!isLeaving) return;
    const timer = setTimeout(() => void navigation.dismissOverlay(componentId), TIME_OUT);
    return () => clearTimeout(timer);
  }, [componentId, isLeaving, motion]);
  // The next link may open it again.
  useEffect(() => clearCurrentOverlay, []);
  useBack(() => {
    if (!backDisabled) onBack();
    return true;
  });

  const shade = useAnimatedStyle(() => ({ opacity: motion.value }));
  const place = useAnimatedStyle(() => ({
    transform: [{ translateY: SCREEN_HEIGHT * (1 - motion.value) }],
  }));
  return (
    <View style={styles.fill}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, shade]} />
      <Animated.View style={[styles.sheet, theme.common.screen, { marginTop: top }, place]}>
        <Touchable
          disabled={backDisabled}
          onPress={onBack}
          style={[styles.header, backDisabled && styles.faint]}
        >
          <View style={styles.disc}>
            <Icon family="Ionicons" name="chevron-back" size={18} />
          </View>
          <Text predefined="Headline">{t('screens.payPalLinkAccount.returnLabel')}</Text>
        </Touchable>
        <View style={[styles.fill, { paddingBottom: bottom }]}>
          {error ? (
            <View style={styles.middle}>
              <ErrorRetry iconSize={80} message={error.title.replace(/\s*\n/, ' ')} retry={error.retry} />
            </View>
          ) : isBusy ? (
            <LogoLoader />
          ) : (
            children
          )}
        </View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  sheet: { flex: 1, overflow: 'hidden', borderTopLeftRadius: 16, borderTopRightRadius: 16 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 56,
    paddingHorizontal: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Colors.Divider,
  },
  faint: { opacity: 0.4 },
  disc: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: Colors.DarkCyanLighter,
  },
  middle: { flex: 1, justifyContent: 'center', paddingHorizontal: 24 },
});
