import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

import { Rate } from '@/components';
import { useInsets } from '@/core/device';
import {
  ClerverTap,
  createNumberFormat,
  DATE_FORMATS,
  DateFormatter,
  getDiscounts,
  isTransactionPaymentPending,
  UXcam,
} from '@/core/facade';
import { SHEET_STATES, type SheetStateProps } from '@/core/scanner';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { useAppDispatch, useAppSelector } from '@/core/store';
import {
  clearReceipt,
  setPendingTransaction,
  shouldPersistReceipt,
  updateReceipt,
} from '@/core/store/transaction/actions';
import { type Cart } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
import { DIALOG_BUTTONS, DialogTypes, showDialog } from '@/navigation/dialogs';
import { pushScreen } from '@/navigation/pushScreen';
import { ReferenceCode } from '@/screens/COMMON/ReferenceCode';
import { ReceiptLink, ReceiptSummary } from '@/screens/COMMON/ReceiptSummary';
import { LabelStatus } from '@/screens/history/public';

import { GraceTimeExpiredSCD } from './GraceTimeExpired';
import { RECEIPT_HEADER } from './ReceiptHeader';
import { isWaitingToLeave, ticketOf } from './receiptRules';
import { useGraceTime } from './useGraceTime';

const TEXTS = 'screens.parkingTransactionReceipt';
const { HISTORY_DETAIL, SCANNER, SUPPORT } = SCREENS_CONSTANTS.LOGGED;

/** The time for which a rated receipt stays, so that it doesn't vanish under the user's eyes. */
const CLEAR_DELAY = 1000;

/** Two long labels side by side: each takes the room that it needs. */
const WHOLE_WORDS = {
  container: { flexBasis: 'auto' },
  text: { fontSize: 14, marginHorizontal: 0 },
} as const;

/** The last receipt that the store had: it forgets it when a cart for extra time comes. */
function useLastReceipt(stored: Cart & { id: string }) {
  const [receipt, setReceipt] = useState(stored);
  if (stored.id && stored !== receipt) setReceipt(stored);
  return receipt;
}

/** The receipt of a parking payment; for a digital ticket it is also what opens the gate. */
export function ParkingTransactionSuccess({
  componentId,
  locale,
  transaction,
  setNewState,
  cleverTapName,
}: SheetStateProps) {
  const dispatch = useAppDispatch();
  const insets = useInsets();
  const hasDetail = useAppSelector(({ remoteConfigFeatureFlags }) => remoteConfigFeatureFlags.history.detail);
  const receipt = useLastReceipt(transaction.receipt);
  const isExpired = useGraceTime(receipt);
  const isPending = isTransactionPaymentPending(receipt);
  const { concept } = receipt.items?.[0] ?? {};
  const { checkOut, parkingId } = ticketOf(receipt);

  const logView = useEffectEvent(() => {
    const goldenTransaction = getDiscounts(receipt.discounts).discount?.metadata?.type === 'GOLDEN_TICKET';
    ClerverTap.logScreenView({
      screen: 'Parking transaction receipt',
      props: { parkingName: concept, parkingId, goldenTransaction },
    });
  });
  useEffect(() => logView(), []);

  const close = () => {
    UXcam.stopRecording();
    // Without a rating it stays, and the home asks for one.
    if (receipt.rate) setTimeout(() => dispatch(clearReceipt()), CLEAR_DELAY);
    if (isPending) dispatch(setPendingTransaction(receipt));
    else setNewState({ state: SHEET_STATES.HOME });
  };
  const closeReceipt = () => {
    if (!isWaitingToLeave(receipt)) return close();
    showDialog({
      type: DialogTypes.CONFIRMATION,
      title: t(`${TEXTS}.closeDialog.title`),
      legend: t(`${TEXTS}.closeDialog.legend`),
      legendStyles: { marginTop: 16 },
      buttons: [
        {
          type: DIALOG_BUTTONS.CANCEL,
          text: t(`${TEXTS}.closeDialog.outButton`),
          style: WHOLE_WORDS,
          onPress() {
            dispatch(shouldPersistReceipt(false));
            close();
          },
        },
        {
          type: DIALOG_BUTTONS.CONFIRM,
          text: t(`${TEXTS}.closeDialog.keepButton`),
          style: WHOLE_WORDS,
        },
      ],
    });
  };

  const onRate = ({ rate, comment }: Pick<Cart, 'rate' | 'comment'>) =>
    dispatch(updateReceipt({ rate, comment }));
  const openDetail = () =>
    pushScreen(SCANNER, SCREEN_TYPE.LOGGED, HISTORY_DETAIL, {}, { transactionId: receipt.id, onRate });

  const { currFormatter } = createNumberFormat({ currency: receipt.currency });
  return (
    <View style={styles.screen}>
      <View aria-hidden={isExpired} style={styles.screen}>
        <RECEIPT_HEADER receipt={receipt} close={closeReceipt} insets={insets} />
        <Animated.View entering={FadeIn.duration(300).delay(500)} style={styles.screen}>
          <ScrollView contentContainerStyle={[styles.body, { paddingBottom: insets.marginBottom }]}>
            <ReceiptSummary
              caption={t(`${TEXTS}.parking`)}
              name={concept}
              total={currFormatter.format(receipt.total ?? 0)}
              isOwed={isPending}
              date={DateFormatter.init(checkOut, DATE_FORMATS.FULL_DATE_TIME).format()}
              note={isPending ? <LabelStatus status={receipt.status} /> : t(`${TEXTS}.legendVat`)}
            />

            <View style={styles.rows}>
              <ReceiptLink label={t(`${TEXTS}.seeReceiptLabel`)} isOff={!hasDetail} onPress={openDetail} />
              <ReceiptLink
                label={t(`${TEXTS}.helpLabel`)}
                onPress={() => pushScreen(componentId, SCREEN_TYPE.LOGGED, SUPPORT)}
              />
            </View>
            <Rate
              componentId={componentId}
              transaction={receipt}
              onRate={onRate}
              cleverTapName={cleverTapName}
            />
            <ReferenceCode {...{ componentId, cleverTapName }} style={styles.invitation} />
          </ScrollView>
        </Animated.View>
      </View>
      {isExpired && (
        <GraceTimeExpiredSCD componentId={componentId} locale={locale} setNewState={setNewState} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  body: { paddingHorizontal: 20, paddingTop: 24 },
  rows: { marginTop: 20, marginBottom: 20 },
  invitation: { marginTop: 20 },
});
