import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  Extrapolation,
  interpolate,
  ReduceMotion,
  type SharedValue,
  useAnimatedStyle,
  withTiming,
} from 'react-native-reanimated';

import errorPicture from '@/assets/pictures/error.svg';
import gateError from '@/assets/pictures/gateError.svg';
import { Button, Text } from '@/components';
import { Picture } from '@/components/Picture';
import { t } from '@/i18n';
import { HelpButton } from '@/screens/scanner/public';

interface PaymentBrokenProps {
  doubleCheck: boolean;
  isRetrying: boolean;
  tryAgain(): Promise<void>;
  /** Runs from 0 to 1 as this takes the place of the steps. */
  progress: SharedValue<number>;
}

/** Nothing went through. The user learns it in words and goes back to the ticket. */
export function PaymentBroken({ doubleCheck, isRetrying, tryAgain, progress }: PaymentBrokenProps) {
  useEffect(() => {
    progress.value = withTiming(1, { duration: 1000, reduceMotion: ReduceMotion.Never });
  }, [progress]);
  const growing = useAnimatedStyle(() => ({
    transform: [{ scale: interpolate(progress.value, [0.3, 1], [0, 1], Extrapolation.CLAMP) }],
  }));
  const appearing = useAnimatedStyle(() => ({
    opacity: interpolate(progress.value, [0.6, 1], [0, 1], Extrapolation.CLAMP),
  }));
  return (
    <>
      <View role="alert" pointerEvents="none" style={[StyleSheet.absoluteFill, styles.words]}>
        <Animated.View style={growing}>
          <Picture source={doubleCheck ? gateError : errorPicture} style={styles.picture} />
        </Animated.View>
        <Animated.View style={appearing}>
          <Text role="heading" predefined="Title2" style={styles.title}>
            {doubleCheck
              ? t('screens.scanner.error.DC_SERVER.title')
              : t('screens.parkingTransactionInProgress.globalError.title')}
          </Text>
          <Text style={styles.legend}>
            {doubleCheck
              ? t('screens.scanner.error.DC_SERVER.message')
              : t('screens.parkingTransactionInProgress.globalError.legend')}
          </Text>
        </Animated.View>
      </View>
      <Animated.View style={[styles.buttons, appearing]}>
        {doubleCheck && <HelpButton typeError="DAMAGED TRANSACTION" />}
        <Button loading={isRetrying} onPress={() => tryAgain()}>
          {t('common.retry')}
        </Button>
      </Animated.View>
    </>
  );
}

const styles = StyleSheet.create({
  words: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 20, paddingBottom: 140 },
  picture: { width: 100, height: 100 },
  title: { marginTop: 24, textAlign: 'center' },
  legend: { marginTop: 8, textAlign: 'center' },
  buttons: { gap: 12 },
});
