import { StyleSheet, View } from 'react-native';

import paymentFinished from '@/assets/pictures/paymentFinished.svg';
import paymentWaiting from '@/assets/pictures/paymentWaiting.svg';
import { Button, Text } from '@/components';
import { openWhatsAppZuvel } from '@/core/facade';
import { type SheetStateProps } from '@/core/scanner';
import { DEFAULT_PAYMENT_METHODS } from '@/core/store/payments/actions';
import { type Cart } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
import { PaymentProgress } from '@/screens/COMMON/PaymentProgress';
import { STAGE_STATES, stageFlags } from '@/screens/COMMON/stages';
import { TransactionStageRender } from '@/screens/COMMON/StageRow';
import { Colors } from '@/theme';

import { ChargeRender } from './ParkingStages';
import { type PaymentRows, refusalOf } from './stages';
import { useValetPayment } from './useValetPayment';
import { useWayBack } from './useWayBack';

const TEXTS = 'screens.valetTransactionInProgress';
const CHARGING = `${TEXTS}.stages.charging` as const;
const { LOADING, FAILED, SUCCESS } = STAGE_STATES;

function headerOf({ charge = LOADING, gate = LOADING }: PaymentRows) {
  if (charge !== SUCCESS) return { title: t(`${TEXTS}.header.charging.${charge}`), picture: paymentWaiting };
  if (gate !== SUCCESS) return { title: t(`${TEXTS}.header.valet.${gate}`), picture: paymentWaiting };
  return { title: t(`${TEXTS}.header.finished`), picture: paymentFinished };
}

/** A valet's charge is never too small, whatever else the server says of it. */
function legendOf({ error }: Cart) {
  const legend = refusalOf({ error: { ...error, AMOUNT_SHOULD_BE_GREATER_THAN_10: false } })?.legend;
  return !legend || legend === 'legendAmountInvalid' ? 'legend' : legend;
}

type ValetTransactionInProgressProps = Pick<
  SheetStateProps,
  'componentId' | 'transaction' | 'setNewState' | 'setPriceVerifyError' | 'goToLastState'
>;

/** The way of a valet ticket's payment: from the user's money to the valet. */
export function ValetTransactionInProgress({
  componentId,
  goToLastState,
  ...sheet
}: ValetTransactionInProgressProps) {
  const { transaction, rows, leaveForCart } = useValetPayment(sheet);
  const { cart, parking, paymentMethod } = transaction;
  const { goBack, changePaymentMethod } = useWayBack({ componentId, goToLastState, selected: paymentMethod });

  const requestRefund = () =>
    openWhatsAppZuvel(
      t(`${TEXTS}.stages.refund.refundWhatsApp`, {
        id: cart.id ?? '',
        parking: parking.name ?? '',
        userId: cart.userId ?? '',
      }),
    );

  const hasBadge =
    !(cart.processorCharge ?? 0) || paymentMethod.type !== DEFAULT_PAYMENT_METHODS.MERCADO_PAGO;
  return (
    <PaymentProgress
      {...headerOf(rows)}
      pictureSize={80}
      buttons={
        rows.gate === FAILED ? (
          <>
            <Button type="secondary" onPress={requestRefund}>
              {t(`${TEXTS}.stages.valet.refundButton`)}
            </Button>
            <Button onPress={leaveForCart}>{t(`${TEXTS}.stages.valet.failedRetry`)}</Button>
          </>
        ) : (
          rows.charge === FAILED && (
            <>
              <Button onPress={changePaymentMethod}>{t(`${CHARGING}.failed.buttons.changeMethod`)}</Button>
              <Button type="secondary" onPress={goBack}>
                {t(`${CHARGING}.failed.buttons.goBack`)}
              </Button>
            </>
          )
        )
      }
    >
      <TransactionStageRender
        {...stageFlags(rows.charge)}
        showLine
        lineColor={rows.charge === SUCCESS ? Colors.Green : Colors.Gray}
        failedColor={Colors.Red}
      >
        <View style={styles.titles}>
          <Text predefined="Headline">{t(`${CHARGING}.${rows.charge ?? LOADING}.title`)}</Text>
          {hasBadge && <ChargeRender transaction={transaction} texts={TEXTS} />}
        </View>
        {rows.charge === FAILED && (
          <Text predefined="Subhead">{t(`${CHARGING}.failed.${legendOf(cart)}`)}</Text>
        )}
      </TransactionStageRender>
      <TransactionStageRender {...stageFlags(rows.gate)} failedColor={Colors.Red}>
        <Text predefined="Headline">{t(`${TEXTS}.stages.valet.loading`)}</Text>
        {rows.gate === FAILED && <Text predefined="Subhead">{t(`${TEXTS}.stages.valet.failedLegend`)}</Text>}
      </TransactionStageRender>
    </PaymentProgress>
  );
}

const styles = StyleSheet.create({
  titles: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
});
