import { StyleSheet, View } from 'react-native';

import { Button } from '@/components';
import { t } from '@/i18n';

import { RefundChoice, RefundRequest } from './RefundChoice';
import { type ChangeView, type PaymentView } from './useParkingPayment';
import { type Destination } from './useRefund';

interface RefundButtonsProps {
  view: PaymentView;
  change: ChangeView;
  refund(destination: Destination): unknown;
  tryAgain(useWallet?: boolean): Promise<void>;
}

/** The gate wasn't told of the payment: the money goes back, where the user wants it if there is a choice. */
export function RefundButtons({ view, change, refund, tryAgain }: RefundButtonsProps) {
  const { transaction, refundFailed, isRetrying } = view;
  const { cart, parking, paymentMethod } = transaction;
  const isAutomatic = !!cart.data?.parking?.automaticRefund;

  if (isAutomatic && (cart.processorCharge ?? 0) > 0 && !refundFailed)
    return (
      <RefundChoice
        methodType={paymentMethod.type}
        isHybrid={(cart.walletCharge ?? 0) > 0}
        refund={refund}
        refuse={() => change({ refundFailed: true })}
      />
    );
  return (
    <View style={styles.block}>
      <Button type="secondary" loading={isRetrying} onPress={() => tryAgain()}>
        {t('common.back')}
      </Button>
      {(!isAutomatic || refundFailed) && <RefundRequest order={cart} parking={parking.name} />}
    </View>
  );
}

const styles = StyleSheet.create({ block: { gap: 12 } });
