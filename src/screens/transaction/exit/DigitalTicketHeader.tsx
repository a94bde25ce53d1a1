import { StyleSheet, View } from 'react-native';

import { Text } from '@/components';
import { BACK_BUTTON } from '@/components/headers/BackButton';
import { showSnackBar } from '@/core/feedback';
import { type SheetHeaderProps } from '@/core/scanner';
import { useAppSelector } from '@/core/store';
import { t } from '@/i18n';
import { navigation } from '@/platform/navigation';
import { useApplePay } from '@/screens/payments/public';
import { HeaderRow, LogoHeader } from '@/screens/scanner/public';
import { Colors } from '@/theme';

import { wayBack } from './digitalTicketRules';

export function DigitalTicketHeader({
  componentId,
  sheetState,
  transaction: { cart, paymentMethod },
  hasWalletBalance,
  minimizeSheet,
}: SheetHeaderProps) {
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
    <HeaderRow>
      <BACK_BUTTON onPress={goBack} />
      <Text role="heading" predefined="SubheadBold" numberOfLines={1} style={styles.title}>
        {t('screens.digitalTicket.title')}
      </Text>
      <View style={styles.opposite} />
    </HeaderRow>
  );
}

const styles = StyleSheet.create({
  title: { flex: 1, textAlign: 'center', color: Colors.LightGray },
  // As wide as the button, so that the title stands in the middle.
  opposite: { width: 36 },
});
