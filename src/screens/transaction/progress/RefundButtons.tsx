import { StyleSheet, View } from 'react-native';

import { Button, Text } from '@/components';
import { checkTransationCart } from '@/core/cart/operations';
import { refreshWallet } from '@/core/cart/refreshWallet';
import { TRANSACTION_STATUS } from '@/core/constants/transaction';
import { openWhatsAppZuvel } from '@/core/facade';
import { getGraphQLClient, useAppDispatch, useAppSelector } from '@/core/store';
import { setPaymentInProgress } from '@/core/store/transaction/actions';
import { t } from '@/i18n';

import { PREFERRED_REFUND } from '../documents';
import { logRefundError } from './paymentEvents';
import { askMethodRefund, tellRefundOnItsWay } from '../cart/paymentNotices';
import { refundMethodKey } from './stages';
import { type ChangeView, type PaymentView } from './useParkingPayment';

const TEXTS = 'screens.parkingTransactionInProgress';
const REFUND = `${TEXTS}.automaticRefund` as const;

/** The refund destinations that the user can choose. */
export const PREFERRED_REFUND_METHODS = { PROCESSOR: 'PROCESSOR', WALLET: 'WALLET' } as const;
type Destination = keyof typeof PREFERRED_REFUND_METHODS;

interface RefundButtonsProps {
  view: PaymentView;
  change: ChangeView;
  tryAgain(useWallet?: boolean): Promise<void>;
  showDialogWallet(): void;
}

/** The gate wasn't told of the payment: the money goes back, where the user wants it if there is a choice. */
export function RefundButtons({ view, change, tryAgain, showDialogWallet }: RefundButtonsProps) {
  const dispatch = useAppDispatch();
  const canRefundMethod = useAppSelector(
    ({ remoteConfigFeatureFlags }) => remoteConfigFeatureFlags.parkingTicketPayment.paymentRefunds.processor,
  );
  const { transaction, refundFailed, isRetrying } = view;
  const { id, cart, parking, paymentMethod } = transaction;
  const method = refundMethodKey(paymentMethod.type);
  const isHybrid = (cart.walletCharge ?? 0) > 0;
  const isAutomatic = !!cart.data?.parking?.automaticRefund;

  async function askForRefund(preferredMethod: Destination) {
    try {
      const { data } = await getGraphQLClient().mutate({
        mutation: PREFERRED_REFUND,
        variables: { input: { orderId: id, preferredMethod } },
      });
      return data?.preferredRefund?.status;
    } catch {
      // The answer may have got lost after the money went back.
      return (await dispatch(checkTransationCart())).status;
    }
  }

  async function refund(destination: Destination) {
    const toWallet = destination === PREFERRED_REFUND_METHODS.WALLET;
    change({ isBusy: true, refundTarget: destination });
    const status = await askForRefund(destination);
    // Its own part goes back to the wallet in any case.
    refreshWallet();
    if (status !== TRANSACTION_STATUS.REFUNDED) {
      dispatch(setPaymentInProgress(false));
      change({ refundFailed: true, isBusy: false });
      logRefundError(transaction, toWallet);
    } else if (toWallet) showDialogWallet();
    else {
      await tryAgain(false);
      tellRefundOnItsWay(isHybrid);
      change({ isBusy: false });
    }
  }

  if (isAutomatic && (cart.processorCharge ?? 0) > 0 && !refundFailed) {
    const label = { method: method ? t(`${REFUND}.paymentMethods.${method}`) : '' };
    const refundMethod = () =>
      askMethodRefund({
        isHybrid,
        method,
        refund: () => (canRefundMethod ? refund('PROCESSOR') : change({ refundFailed: true })),
      });
    return (
      <View style={styles.block}>
        <Text role="heading" predefined="Headline" style={styles.title}>
          {t(`${REFUND}.title`)}
        </Text>
        <Button
          type="secondary"
          cleverTap={{ name: 'Prepaid Refund', registerOnClevertap: true }}
          onPress={() => refund('WALLET')}
        >
          {t(isHybrid ? `${REFUND}.prepaidAll` : `${REFUND}.prepaid`)}
        </Button>
        <Button
          type="secondary"
          cleverTap={{ name: isHybrid ? 'Hybrid Refund' : 'Card Refund', registerOnClevertap: true }}
          onPress={refundMethod}
        >
          {isHybrid ? t(`${REFUND}.buttonRefundHybrid`, label) : t(`${REFUND}.buttonRefundMethod`, label)}
        </Button>
      </View>
    );
  }

  const requestRefund = () =>
    openWhatsAppZuvel(
      t(`${TEXTS}.stages.refund.refundWhatsApp`, {
        id,
        parking: parking.name ?? '',
        userId: cart.userId ?? '',
      }),
    );
  return (
    <View style={styles.block}>
      <Button type="secondary" loading={isRetrying} onPress={() => tryAgain()}>
        {t('common.back')}
      </Button>
      {(!isAutomatic || refundFailed) && (
        <Button onPress={requestRefund}>{t(`${TEXTS}.stages.corvane.refundButton`)}</Button>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 12 },
  title: { textAlign: 'center' },
});
