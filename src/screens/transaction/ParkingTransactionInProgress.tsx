import { ScrollView, StyleSheet, View } from 'react-native';
import Animated, {
  Extrapolation,
  FadeIn,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';

import paymentFailed from '@/assets/pictures/paymentFailed.svg';
import paymentFinished from '@/assets/pictures/paymentFinished.svg';
import paymentWaiting from '@/assets/pictures/paymentWaiting.svg';
import { Button, Loading, Text } from '@/components';
import { Picture } from '@/components/Picture';
import { useInsets } from '@/core/device';
import { type SheetStateProps } from '@/core/scanner';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { getStateStore, useAppDispatch } from '@/core/store';
import { setPaymentInProgress, updateTransactionPaymentMethod } from '@/core/store/transaction/actions';
import { type PaymentMethod } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
import { pushScreen } from '@/navigation/pushScreen';
import { STAGE_STATES } from '@/screens/COMMON/stages';
import { Colors } from '@/theme';

import { getCartFlags } from './cartRules';
import { ParkingStages } from './ParkingStages';
import { PaymentBroken } from './PaymentBroken';
import { RefundButtons } from './RefundButtons';
import { type PaymentView, useParkingPayment } from './useParkingPayment';

const TEXTS = 'screens.parkingTransactionInProgress';
const { LOADING, FAILED } = STAGE_STATES;

function headerOf({ rows: { charge, gate }, transaction: { doubleCheck } }: PaymentView) {
  const loading = doubleCheck ? 'loadingDC' : 'loading';
  if (charge === LOADING || charge === FAILED)
    return {
      title: t(`${TEXTS}.header.charging.${charge === FAILED ? FAILED : loading}`),
      picture: charge === FAILED && doubleCheck ? paymentFailed : paymentWaiting,
    };
  if (gate === LOADING || gate === FAILED)
    return {
      title: t(`${TEXTS}.header.corvane.${gate === FAILED ? FAILED : loading}`),
      picture: paymentWaiting,
    };
  return { title: t(`${TEXTS}.header.finished`), picture: paymentFinished };
}

/** The way of a payment from the user's money to the gate, and the way on from wherever it ends. */
export function ParkingTransactionInProgress({
  componentId,
  transaction: opened,
  setNewState,
  setPriceVerifyError,
  goToLastState,
}: SheetStateProps) {
  const dispatch = useAppDispatch();
  const insets = useInsets();
  const { view, change, tryAgain, showDialogWallet } = useParkingPayment({
    transaction: opened,
    setNewState,
    setPriceVerifyError,
  });
  const { rows, transaction, isBroken } = view;
  const { doubleCheck, paymentMethod } = transaction;

  const broken = useSharedValue(0);
  const leaving = useAnimatedStyle(() => ({
    opacity: interpolate(broken.value, [0, 0.4], [1, 0], Extrapolation.CLAMP),
  }));
  const pictureLeaving = useAnimatedStyle(() => ({
    opacity: interpolate(broken.value, [0, 0.1], [1, 0], Extrapolation.CLAMP),
  }));

  const goBack = () => {
    dispatch(setPaymentInProgress(false));
    goToLastState();
  };
  const changePaymentMethod = () => {
    goBack();
    const flags = getStateStore().getState().remoteConfigFeatureFlags;
    const { serviceIntermittence, paymentRefunds } = flags.parkingTicketPayment;
    pushScreen(
      componentId,
      SCREEN_TYPE.LOGGED,
      SCREENS_CONSTANTS.LOGGED.PAYMENTS,
      {},
      {
        selected: paymentMethod,
        fromFlags: { ...getCartFlags(flags).paymentOptions, serviceIntermittence, paymentRefunds },
        onSelect: (method: PaymentMethod) => dispatch(updateTransactionPaymentMethod(method)),
      },
    );
  };

  const { title, picture } = headerOf(view);
  const asksForRefund = rows.gate === FAILED && !rows.refund && !doubleCheck;
  const asksForMethod = rows.charge === FAILED && !doubleCheck;
  return (
    <Animated.View
      entering={FadeIn.duration(300).delay(200)}
      style={[styles.screen, { paddingBottom: insets.marginBottom }]}
    >
      <View aria-hidden={isBroken} style={styles.payment}>
        <View style={styles.header}>
          <Animated.View aria-live="polite" style={[styles.title, leaving]}>
            <Text role="heading" predefined="LargeTitle">
              {title}
            </Text>
          </Animated.View>
          <Animated.View style={pictureLeaving}>
            <Animated.View key={title} entering={FadeIn.duration(300)}>
              <Picture source={picture} style={styles.picture} />
            </Animated.View>
          </Animated.View>
        </View>
        <Animated.View style={[styles.stages, leaving]}>
          <ScrollView contentContainerStyle={styles.rows} showsVerticalScrollIndicator={false}>
            <ParkingStages view={view} />
          </ScrollView>
        </Animated.View>
      </View>

      {isBroken && (
        <PaymentBroken
          doubleCheck={doubleCheck}
          isRetrying={view.isRetrying}
          tryAgain={tryAgain}
          progress={broken}
        />
      )}
      {asksForRefund && (
        <RefundButtons view={view} change={change} tryAgain={tryAgain} showDialogWallet={showDialogWallet} />
      )}
      {asksForMethod && (
        <View style={styles.buttons}>
          <Button onPress={changePaymentMethod}>
            {t(`${TEXTS}.stages.charging.failed.buttons.changeMethod`)}
          </Button>
          <Button type="secondary" onPress={goBack}>
            {t(`${TEXTS}.stages.charging.failed.buttons.goBack`)}
          </Button>
        </View>
      )}
      {view.isBusy && (
        <View style={styles.busy}>
          <Loading size={40} color={Colors.DarkCyan} otherColor={Colors.DarkCyanLighter} />
        </View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingHorizontal: 20, paddingTop: 32 },
  payment: { flex: 1 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  title: { flex: 1 },
  picture: { width: 60, height: 60 },
  stages: { flex: 1, marginTop: 40 },
  rows: { paddingTop: 24, paddingBottom: 24 },
  buttons: { gap: 12 },
  busy: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.5)',
  },
});
