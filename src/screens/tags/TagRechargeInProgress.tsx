import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated, {
  Extrapolation,
  FadeIn,
  interpolate,
  ReduceMotion,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';

import errorPicture from '@/assets/pictures/error.svg';
import paymentFinished from '@/assets/pictures/paymentFinished.svg';
import paymentWaiting from '@/assets/pictures/paymentWaiting.svg';
import { Button, Text } from '@/components';
import { Picture } from '@/components/Picture';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { useInsets } from '@/core/device';
import { openWhatsAppZuvel } from '@/core/facade';
import { SCREEN_TYPE, SCREENS_CONSTANTS, type WrappedScreenProps } from '@/core/screens';
import { type PaymentMethod } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
import { pushScreen } from '@/navigation/pushScreen';
import { navigation } from '@/platform/navigation';
import { REFUNDED_TO, STAGE_STATES } from '@/screens/COMMON/stages';
import { useTheme } from '@/theme';

import { isLostAfterBank } from './rechargeStages';
import { RechargeStages } from './RechargeStages';
import { type FollowedRecharge, type RechargeProgress, useRechargeProgress } from './useRechargeProgress';

interface TagRechargeInProgressProps extends WrappedScreenProps, Omit<FollowedRecharge, 'onDone'> {
  onSelectNewMethod: (method: PaymentMethod) => unknown;
  tagsId?: string;
}

const TEXTS = 'screens.tagRechargeInProgress';
const { LOADING, FAILED } = STAGE_STATES;
const { PAYMENTS, TAG_RECHARGE_RECEIPT } = SCREENS_CONSTANTS.LOGGED;

function headerOf({ cart, rows: { charge, credit } }: RechargeProgress, failedPayment: boolean) {
  if (charge === LOADING || charge === FAILED) return t(`${TEXTS}.header.charging.${charge}`);
  if (isLostAfterBank(cart) && !failedPayment) return t(`${TEXTS}.header.pase.failedByPaymentConection`);
  if (credit === LOADING || credit === FAILED) return t(`${TEXTS}.header.pase.${credit}`);
  return t(`${TEXTS}.header.finished`);
}

/** The way of a recharge from the user's money to the tag, and the way on from wherever it ends. */
export function TagRechargeInProgress({
  onSelectNewMethod,
  tagsId,
  ...recharge
}: TagRechargeInProgressProps) {
  const { componentId, tag, paymentMethod, fromId, failedPayment = false } = recharge;
  const { theme } = useTheme();
  const insets = useInsets();
  const progress = useRechargeProgress({
    ...recharge,
    onDone: (receipt) =>
      pushScreen(componentId, SCREEN_TYPE.LOGGED, TAG_RECHARGE_RECEIPT, {}, { receipt, tag, tagsId }),
  });
  const { cart, rows, isBroken } = progress;

  useEffect(() => {
    navigation.mergeOptions(componentId, { popOnBack: false, popOnTabPress: false });
  }, [componentId]);

  const broken = useSharedValue(0);
  useEffect(() => {
    if (isBroken) broken.value = withTiming(1, { duration: 1000, reduceMotion: ReduceMotion.Never });
  }, [broken, isBroken]);
  const leaving = useAnimatedStyle(() => ({
    opacity: interpolate(broken.value, [0, 0.4], [1, 0], Extrapolation.CLAMP),
  }));
  const pictureLeaving = useAnimatedStyle(() => ({
    opacity: interpolate(broken.value, [0, 0.1], [1, 0], Extrapolation.CLAMP),
  }));

  const goBack = () => void navigation.pop(componentId);
  const changePaymentMethod = () => {
    goBack();
    pushScreen(
      fromId,
      SCREEN_TYPE.LOGGED,
      PAYMENTS,
      {},
      { onSelect: onSelectNewMethod, selected: paymentMethod, showPrepaid: false },
    );
  };
  const requestRefund = () =>
    openWhatsAppZuvel(
      t(`${TEXTS}.stages.refund.refundWhatsApp`, {
        id: cart.id ?? '',
        tag: tag.tagCode,
        userId: cart.userId ?? '',
      }),
    );

  const title = headerOf(progress, failedPayment);
  const isFinished = title === t(`${TEXTS}.header.finished`);
  const mayAskForRefund =
    (cart.processorCharge ?? 0) > 0 &&
    (rows.refund === FAILED || cart.metadata?.refundedTo === REFUNDED_TO.WALLET);
  return (
    <Animated.View
      entering={FadeIn.duration(300).delay(200)}
      style={[
        styles.screen,
        theme.common.screen,
        { paddingTop: insets.top + 32, paddingBottom: insets.marginBottom },
      ]}
    >
      <View aria-hidden={isBroken} style={styles.fill}>
        <View style={styles.header}>
          <Animated.View aria-live="polite" style={[styles.fill, leaving]}>
            <Text role="heading" predefined="LargeTitle">
              {title}
            </Text>
          </Animated.View>
          <Animated.View style={pictureLeaving}>
            <Picture source={isFinished ? paymentFinished : paymentWaiting} style={styles.picture} />
          </Animated.View>
        </View>
        <Animated.View style={[styles.fill, leaving]}>
          <ScrollView contentContainerStyle={styles.rows} showsVerticalScrollIndicator={false}>
            <RechargeStages {...{ cart, rows, paymentMethod, failedPayment }} />
          </ScrollView>
        </Animated.View>
      </View>
      {isBroken && <GlobalError progress={broken} tryAgain={goBack} />}
      <View style={styles.buttons}>
        {rows.credit === FAILED && (
          <>
            {mayAskForRefund && (
              <Button
                onPress={requestRefund}
                cleverTap={{ name: 'Tag recharge in progress refund failed request refund' }}
              >
                {t(`${TEXTS}.stages.refund.button`)}
              </Button>
            )}
            <Button
              type="secondary"
              onPress={goBack}
              cleverTap={{ name: 'Tag recharge in progress pase failed retry' }}
            >
              {t(`${TEXTS}.stages.pase.failedRetry`)}
            </Button>
          </>
        )}
        {rows.charge === FAILED && (
          <>
            <Button
              onPress={changePaymentMethod}
              cleverTap={{ name: 'Tag recharge in progress payment failed change method' }}
            >
              {t(`${TEXTS}.stages.charging.failed.buttons.changeMethod`)}
            </Button>
            <Button
              type="secondary"
              onPress={goBack}
              cleverTap={{ name: 'Tag recharge in progress payment failed go back' }}
            >
              {t(`${TEXTS}.stages.charging.failed.buttons.goBack`)}
            </Button>
          </>
        )}
      </View>
    </Animated.View>
  );
}

/** Takes the place of the steps when the recharge ended where nobody knows why. */
function GlobalError({ progress, tryAgain }: { progress: SharedValue<number>; tryAgain: () => void }) {
  const growing = useAnimatedStyle(() => ({
    transform: [{ scale: interpolate(progress.value, [0.3, 1], [0, 1], Extrapolation.CLAMP) }],
  }));
  const appearing = useAnimatedStyle(() => ({
    opacity: interpolate(progress.value, [0.6, 1], [0, 1], Extrapolation.CLAMP),
  }));
  return (
    <>
      <View role="alert" pointerEvents="none" style={[StyleSheet.absoluteFill, styles.error]}>
        <Animated.View style={growing}>
          <Picture source={errorPicture} style={styles.errorPicture} />
        </Animated.View>
        <Animated.View style={appearing}>
          <Text role="heading" predefined="Title3" style={styles.centred}>
            {t(`${TEXTS}.globalError.title`)}
          </Text>
          <Text style={styles.centred}>{t(`${TEXTS}.globalError.legend`)}</Text>
        </Animated.View>
      </View>
      <Animated.View style={appearing}>
        <Button onPress={tryAgain} cleverTap={{ name: 'Tag recharge in progress retry' }}>
          {t('common.retry')}
        </Button>
      </Animated.View>
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  fill: { flex: 1 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  picture: { width: 60, height: 60 },
  rows: { paddingTop: 56, paddingBottom: 24 },
  buttons: { gap: 12 },
  error: { alignItems: 'center', justifyContent: 'center', padding: 32 },
  errorPicture: { width: 100, height: 100, marginBottom: 24 },
  centred: { textAlign: 'center', marginBottom: 8 },
});
