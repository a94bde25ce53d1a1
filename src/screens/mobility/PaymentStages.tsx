import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import walletPicture from '@/assets/pictures/wallet.svg';
import { CreditCardIcon, Text } from '@/components';
import { Picture } from '@/components/Picture';
import { DEFAULT_PAYMENT_METHODS } from '@/core/store/payments/actions';
import { type PaymentMethod } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
import { TransactionStageRender } from '@/screens/COMMON/StageRow';
import { STAGE_STATES, stageFlags } from '@/screens/COMMON/stages';
import { refusalOf } from '@/screens/transaction/public';
import { Colors } from '@/theme';

import { type PaymentRows } from './rules';
import { type PaidCart } from './useMobilityPayment';

const TEXTS = 'screens.mobilityCartInProgress.stages';
const { FAILED, SUCCESS } = STAGE_STATES;

const REFUND_AFTER = 200;

function whyRefused({ error }: PaidCart) {
  const known = refusalOf({ error })?.legend;
  return known
    ? t(`screens.parkingTransactionInProgress.stages.charging.failed.${known}`)
    : t(`${TEXTS}.charging.failed.legend`);
}

interface PaymentStagesProps {
  cart: PaidCart;
  rows: PaymentRows;
  paymentMethod: Partial<PaymentMethod>;
}

/** The steps of the payment; a refund follows when the card was charged in vain. */
export function PaymentStages({ cart, rows: { charge, processor }, paymentMethod }: PaymentStagesProps) {
  const { cardCharge = 0 } = cart.metadata ?? {};
  const isRefunded = processor === FAILED && cardCharge > 0;
  const [refundVisible, setRefundVisible] = useState(isRefunded);
  useEffect(() => {
    if (!isRefunded) return;
    const timer = setTimeout(() => setRefundVisible(true), REFUND_AFTER);
    return () => clearTimeout(timer);
  }, [isRefunded]);
  return (
    <>
      <TransactionStageRender
        {...stageFlags(charge)}
        showLine
        lineColor={charge === SUCCESS ? Colors.Green : Colors.Gray}
      >
        <View style={styles.charge}>
          <Text predefined="Headline">{t(`${TEXTS}.charging.${charge}.title`)}</Text>
          <ChargeRender cart={cart} paymentMethod={paymentMethod} />
        </View>
        {charge === FAILED && <Text predefined="Footnote">{whyRefused(cart)}</Text>}
      </TransactionStageRender>
      <TransactionStageRender {...stageFlags(processor)} showLine={refundVisible} lineColor={Colors.Green}>
        <Text predefined="Headline">
          {processor === FAILED ? t(`${TEXTS}.fendrax.failed.title`) : t(`${TEXTS}.fendrax.loading`)}
        </Text>
        {processor === FAILED && <Text predefined="Footnote">{t(`${TEXTS}.fendrax.failed.legend`)}</Text>}
      </TransactionStageRender>
      {refundVisible && (
        <TransactionStageRender success>
          <Text predefined="Headline">{t(`${TEXTS}.refund.title`, { amount: cardCharge })}</Text>
          <Text predefined="Footnote">{t(`${TEXTS}.refund.legend`)}</Text>
        </TransactionStageRender>
      )}
    </>
  );
}

function ChargeRender({
  cart: { metadata },
  paymentMethod: { type, extraData },
}: Pick<PaymentStagesProps, 'cart' | 'paymentMethod'>) {
  const { cardCharge = 0, walletCharge = 0 } = metadata ?? {};
  if (cardCharge <= 0 && walletCharge > 0)
    return (
      <>
        <Picture source={walletPicture} style={styles.wallet} />
        <Text>{t(`${TEXTS}.charging.loading.options.wallet`)}</Text>
      </>
    );
  if (type !== DEFAULT_PAYMENT_METHODS.CARD) return null;
  return (
    <View style={styles.card}>
      <CreditCardIcon card={extraData?.brand ?? ''} />
      <Text>{`*${extraData?.last4}`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  charge: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  card: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  wallet: { width: 40, height: 20 },
});
