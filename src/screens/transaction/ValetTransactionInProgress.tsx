import { StyleSheet, View } from 'react-native';

import paymentFinished from '@/assets/pictures/paymentFinished.svg';
import paymentWaiting from '@/assets/pictures/paymentWaiting.svg';
import { Button, Text } from '@/components';
import { openWhatsAppZuvel } from '@/core/facade';
import { SHEET_STATES, type SheetStateProps } from '@/core/scanner';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { getStateStore, useAppDispatch } from '@/core/store';
import { type TransactionState } from '@/core/store/initialState';
import { DEFAULT_PAYMENT_METHODS } from '@/core/store/payments/actions';
import { setPaymentInProgress, updateTransactionPaymentMethod } from '@/core/store/transaction/actions';
import { type PaymentMethod } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
import { pushScreen } from '@/navigation/pushScreen';
import { PaymentProgress } from '@/screens/COMMON/PaymentProgress';
import { STAGE_STATES, stageFlags } from '@/screens/COMMON/stages';
import { TransactionStageRender } from '@/screens/COMMON/StageRow';
import { Colors } from '@/theme';

import { getCartFlags } from './cartRules';
import { ChargeRender } from './ParkingStages';
import { useValetPayment, type ValetRows } from './useValetPayment';

const TEXTS = 'screens.valetTransactionInProgress';
const CHARGING = `${TEXTS}.stages.charging` as const;
const { FAILED, SUCCESS } = STAGE_STATES;

function titleOf({ charge, valet }: ValetRows) {
  if (charge !== SUCCESS) return t(`${TEXTS}.header.charging.${charge === FAILED ? 'failed' : 'loading'}`);
  if (valet !== SUCCESS) return t(`${TEXTS}.header.valet.${valet === FAILED ? 'failed' : 'loading'}`);
  return t(`${TEXTS}.header.finished`);
}

function refusalOf({ cart }: TransactionState) {
  if (cart.error?.INSUFFICIENT_FUNDS) return 'legendInsufficientFunds';
  return cart.error?.BLOCKED_CREDIT_CARD ? 'legendCardBlocked' : 'legend';
}

/** The way of a valet ticket's payment: from the user's money to the valet. */
export function ValetTransactionInProgress({
  componentId,
  transaction: opened,
  setNewState,
  goToLastState,
}: SheetStateProps) {
  const dispatch = useAppDispatch();
  const { transaction, rows } = useValetPayment({ transaction: opened, setNewState });
  const { cart, parking, paymentMethod } = transaction;

  const requestRefund = () =>
    openWhatsAppZuvel(
      t(`${TEXTS}.stages.refund.refundWhatsApp`, {
        id: cart.id ?? '',
        parking: parking.name ?? '',
        userId: cart.userId ?? '',
      }),
    );
  const tryAgain = () => {
    dispatch(setPaymentInProgress(false));
    setNewState({ state: SHEET_STATES.VALET_TRANSACTION, index: 1 });
  };
  const goBack = () => {
    dispatch(setPaymentInProgress(false));
    goToLastState();
  };
  const changePaymentMethod = () => {
    goBack();
    pushScreen(
      componentId,
      SCREEN_TYPE.LOGGED,
      SCREENS_CONSTANTS.LOGGED.PAYMENTS,
      {},
      {
        selected: paymentMethod,
        fromFlags: getCartFlags(getStateStore().getState().remoteConfigFeatureFlags).paymentOptions,
        onSelect: (method: PaymentMethod) => dispatch(updateTransactionPaymentMethod(method)),
      },
    );
  };

  const hasBadge =
    !(cart.processorCharge ?? 0) || paymentMethod.type !== DEFAULT_PAYMENT_METHODS.MERCADO_PAGO;
  return (
    <PaymentProgress
      title={titleOf(rows)}
      picture={rows.valet === SUCCESS ? paymentFinished : paymentWaiting}
      buttons={
        rows.valet === FAILED ? (
          <>
            <Button type="secondary" onPress={requestRefund}>
              {t(`${TEXTS}.stages.valet.refundButton`)}
            </Button>
            <Button onPress={tryAgain}>{t(`${TEXTS}.stages.valet.failedRetry`)}</Button>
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
          <Text predefined="Headline">{t(`${CHARGING}.${rows.charge}.title`)}</Text>
          {hasBadge && <ChargeRender transaction={transaction} />}
        </View>
        {rows.charge === FAILED && (
          <Text predefined="Subhead">{t(`${CHARGING}.failed.${refusalOf(transaction)}`)}</Text>
        )}
      </TransactionStageRender>
      <TransactionStageRender {...stageFlags(rows.valet)} failedColor={Colors.Red}>
        <Text predefined="Headline">{t(`${TEXTS}.stages.valet.loading`)}</Text>
        {rows.valet === FAILED && <Text predefined="Subhead">{t(`${TEXTS}.stages.valet.failedLegend`)}</Text>}
      </TransactionStageRender>
    </PaymentProgress>
  );
}

const styles = StyleSheet.create({
  titles: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
});
