import { StyleSheet, View } from 'react-native';
import Animated, { SlideInUp, SlideOutUp } from 'react-native-reanimated';

import { Text } from '@/components';
import { BACK_BUTTON } from '@/components/headers/BackButton';
import { useInsets } from '@/core/device';
import { showSnackBar } from '@/core/feedback';
import { type SheetHeaderProps } from '@/core/scanner';
import { useAppSelector } from '@/core/store';
import { t } from '@/i18n';
import { navigation } from '@/platform/navigation';
import { useApplePay } from '@/screens/payments/public';
import { HEADER_ENTER_DURATION, HEADER_EXIT_DURATION, LogoHeader } from '@/screens/scanner/public';
import { Colors } from '@/theme';

import { wayBack } from './digitalTicketRules';

const enter = SlideInUp.duration(HEADER_ENTER_DURATION).delay(HEADER_EXIT_DURATION);
const exit = SlideOutUp.duration(HEADER_EXIT_DURATION);

export function DigitalTicketHeader({
  componentId,
  sheetState,
  transaction: { cart, paymentMethod },
  hasWalletBalance,
  minimizeSheet,
}: SheetHeaderProps) {
  const { top } = useInsets();
  const { isSupported: isApplePaySupported } = useApplePay({ transaction: cart });
  const amountRequired = useAppSelector(
    ({ remoteConfigFeatureFlags }) => remoteConfigFeatureFlags.doubleCheck.minAmountRequirePaymentMethod,
  );
  if (sheetState.index === 0) return <LogoHeader />;

  const allowWithoutMeans = (canShowTicketWithoutPaymentMethod: boolean) =>
    navigation.updateProps(componentId, { canShowTicketWithoutPaymentMethod });

  function goBack() {
    const way = wayBack({ paymentMethod, hasWalletBalance, isApplePaySupported }, cart.total, amountRequired);
    if (way === 'ASK_FOR_METHOD') {
      allowWithoutMeans(false);
      showSnackBar({ type: 'info', title: t('screens.digitalTicket.noPaymentMethod.snackbarMessage') });
      return;
    }
    if (way === 'SHOW_WITHOUT_MEANS') allowWithoutMeans(true);
    minimizeSheet();
  }

  return (
    <Animated.View entering={enter} exiting={exit} style={[styles.header, { marginTop: top }]}>
      <View style={styles.title}>
        <Text role="heading" predefined="SubheadBold" numberOfLines={1} style={styles.titleText}>
          {t('screens.digitalTicket.title')}
        </Text>
      </View>
      <BACK_BUTTON onPress={goBack} style={styles.back} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  header: { height: 46, marginBottom: 28, justifyContent: 'center' },
  title: { marginHorizontal: 50 },
  titleText: { textAlign: 'center', color: Colors.LightGray },
  back: { position: 'absolute', left: 16 },
});
