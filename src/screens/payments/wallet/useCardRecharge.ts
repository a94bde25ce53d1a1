import { useEffect, useRef, useState } from 'react';

import { type Card } from '@/core/documents/payments';
import { handleBackendError } from '@/core/facade';
import { ClerverTap } from '@/core/telemetry/cleverTap';
import { showSnackBar } from '@/core/feedback';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { type PaymentMethod } from '@/core/store/transaction/cart';
import { useHasLeft } from '@/core/useHasLeft';
import { t } from '@/i18n';
import { pushScreen } from '@/navigation/pushScreen';
import { navigation } from '@/platform/navigation';

import { tellNotCharged, tellUnsure } from '@/screens/COMMON/paymentDoubt';

import { addFunds, idsOf, type Recharge, type Seen } from './addFunds';
import { type Failure } from './FailedRecharge';
import { endRecharge } from './rechargeEnd';
import { showLimit } from './showLimit';
import { readMovements } from './useMovements';

const { LOGGED } = SCREENS_CONSTANTS;

interface CardRechargeOptions {
  componentId: string;
  fromId: string;
  isOverlay: boolean;
  firstTime: boolean;
  card?: Card | null;
  setMethod: (method: PaymentMethod) => void;
}

export const logCardError = (message: string) =>
  ClerverTap.logEvent({ event: 'Prepaid card error', props: { message } });

/** For the notice to who has left that nobody knows yet: the end may be told to another form. */
let takeBack = () => {};

/** Sends a recharge, and goes on to where its answer leads. */
export function useCardRecharge(options: CardRechargeOptions) {
  const { componentId, fromId, isOverlay, firstTime, card, setMethod } = options;
  const [isSending, setIsSending] = useState(false);
  const [failure, setFailure] = useState<Failure>();
  /** A second tap comes before the button has changed. */
  const isUnderWay = useRef(false);
  /** The user may leave while the answer is on its way; it is told on the same stack. */
  const home = useRef<string>(undefined);
  useEffect(() => {
    home.current = navigation.stackOf(componentId);
  }, [componentId]);
  const hasLeft = useHasLeft();
  const seen = useRef<Seen>(undefined);
  useEffect(() => {
    const at = Date.now();
    readMovements().then(
      (rows) => (seen.current = { at, known: idsOf(rows) }),
      () => undefined,
    );
  }, []);

  const follow = (recharge: Recharge, failedPayment: boolean) => {
    const screen = isOverlay ? LOGGED.CARD_RECHARGE_IN_PROGRESS_OVERLAY : LOGGED.CARD_RECHARGE_IN_PROGRESS;
    const props = {
      cart: recharge,
      onSelectPaymentMethod: setMethod,
      paymentMethod: card,
      failedPayment,
      firstTime,
      fromId,
      isOverlay,
      fromOverlayId: componentId,
    };
    pushScreen(home.current ?? componentId, SCREEN_TYPE.LOGGED, screen, {}, props);
  };

  async function recharge(amount: number) {
    if (isUnderWay.current || !card?.id) return;
    isUnderWay.current = true;
    setIsSending(true);
    const receive = (paid: Recharge) => {
      takeBack();
      endRecharge({
        componentId: home.current ?? componentId,
        recharge: paid,
        fromId,
        isOverlay,
        overlays: [componentId],
        event: { firstTime, creditCardId: card.id },
      });
    };
    const tellLate = (late?: Recharge) => {
      setFailure(undefined);
      if (late) return receive(late);
      takeBack();
      tellNotCharged();
    };
    const answer = await addFunds(amount, card.id, tellLate, seen.current);
    // The next one is a new wish.
    seen.current = undefined;
    isUnderWay.current = false;
    setIsSending(false);
    switch (answer.end) {
      case 'DONE':
        return receive(answer.recharge);
      case 'CHALLENGE': {
        const { id: cartId, metadata } = answer.recharge;
        const page = {
          cartId,
          firstTime,
          url: metadata?.url3DSChallenge ?? '',
          onSuccess: () => follow(answer.recharge, false),
          onError: () => {
            logCardError('3DS payment declined');
            follow(answer.recharge, true);
          },
        };
        return pushScreen(componentId, SCREEN_TYPE.LOGGED, LOGGED.THREEDS_OVERLAY, {}, page);
      }
      case 'LIMITED':
        return showLimit(answer.error);
      case 'NOT_SENT':
        return handleBackendError({ error: answer.error, renderType: 'SNACKBAR' });
      default:
        logCardError('Payment declined');
        if (!hasLeft.current) setFailure(answer.end);
        else if (answer.end === 'UNANSWERED') takeBack = tellUnsure();
        else
          showSnackBar({
            type: 'error',
            title: t('screens.parkingTransactionInProgress.header.charging.failed'),
          });
    }
  }

  return { recharge, isSending, failure, forgetFailure: () => setFailure(undefined) };
}
