import { StyleSheet, View } from 'react-native';

import paymentWaiting from '@/assets/pictures/paymentWaiting.svg';
import { Button, Heading, Picture, Text, useFullSheet } from '@/components';
import { t } from '@/i18n';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/theme';

export function PaymentSlowDialog({ componentId, onClose }: { componentId: string; onClose: () => void }) {
  const { showSheet } = useFullSheet({
    componentId,
    component: ({ close }) => (
      <View style={styles.sheet}>
        <Picture source={paymentWaiting} style={styles.picture} />
        <Heading centred>{t('screens.primeHire.paymentSlow.title')}</Heading>
        <Text centred>{t('screens.primeHire.paymentSlow.legend')}</Text>
        <Button onPress={close} style={styles.button}>
          {t('common.understood')}
        </Button>
      </View>
    ),
    renderAsModal: true,
    atClose: onClose,
  });
  return { showPaymentSlowDialog: showSheet };
}

const styles = StyleSheet.create({
  sheet: { alignItems: 'center', gap: 12, paddingTop: 28, paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  picture: { width: 100, height: 100 },
  button: { alignSelf: 'stretch', marginTop: 12 },
});
