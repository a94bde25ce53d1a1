import { useMutation } from '@apollo/client/react';
import { useEffect, useRef, useState } from 'react';

import { currentSession, findOut, stopAsking } from '@/core/cart/followOrder';
import { findOtherPayment } from '@/core/cart/otherPayment';
import { isRefusal, onWalletError } from '@/core/facade';
import { type PaymentMethod } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
import { awaitUnanswered } from '@/screens/COMMON/paymentDoubt';
import { getCreditCardMethod, NO_METHOD } from '@/screens/payments/public';

import { CREATE_MOBILITY_CART_MUTATION, PAY_FENDRAX_CART, type VehicleType } from './documents';
import { emptyAnswer, tellFailure } from './failures';
import { chosenItems, idsIn, type MobilityCartRecord, plansOf } from './rules';
import { type PaidCart } from './useMobilityPayment';
import { type MobilityService } from './vocabulary';

const LOADING_ERROR = 'Error loading cart';

interface Means {
  method: PaymentMethod;
  useWallet: boolean;
}

interface Priced extends Means {
  cart: MobilityCartRecord;
  months: number;
}

interface Opened {
  cart: MobilityCartRecord;
  car: VehicleType;
  service: MobilityService;
  canUsePrepaid: boolean;
}

/** A cart whose price follows the card and the wallet: the three only ever change together. */
export function useMobilityCart({ cart: opened, car, service, canUsePrepaid }: Opened) {
  const card = opened.data?.card;
  const [priced, setPriced] = useState<Priced>({
    cart: opened,
    method: card ? getCreditCardMethod(card) : NO_METHOD,
    useWallet: canUsePrepaid && (opened.metadata?.walletCharge ?? 0) > 0,
    months: 1,
  });
  // Chosen and shown, but not priced yet. Without a new price the old choice shows again.
  const [newMethod, setNewMethod] = useState<PaymentMethod>();
  const [newUseWallet, setNewUseWallet] = useState<boolean>();
  const { cart, months } = priced;
  const means: Means = { method: newMethod ?? priced.method, useWallet: newUseWallet ?? priced.useWallet };

  const [price] = useMutation(CREATE_MOBILITY_CART_MUTATION, { fetchPolicy: 'no-cache' });
  const [sendPayment] = useMutation(PAY_FENDRAX_CART);
  const [isPaying, setPaying] = useState(false);
  const isSent = useRef(false);
  // The screen that chooses a card calls back long after it was opened.
  const latest = useRef(means);
  useEffect(() => void (latest.current = means));

  const variablesFor = ({ method, useWallet }: Means) => ({
    vehicleId: car.id,
    ...chosenItems(service, idsIn(cart)),
    useWallet,
    ...(method.id && { creditCardId: method.id }),
  });

  async function refreshCart(wanted: Means) {
    try {
      const answer = (await price({ variables: variablesFor(wanted) })).data?.finePreview;
      if (!answer?.status) throw emptyAnswer(LOADING_ERROR);
      const next = answer as MobilityCartRecord;
      setPriced((before) => ({
        ...wanted,
        cart: next,
        months: plansOf(next).some((plan) => plan.months === before.months) ? before.months : 1,
      }));
    } catch (error) {
      tellFailure(error);
      throw error;
    }
  }

  async function selectNewPaymentMethod(method: PaymentMethod) {
    setNewMethod(method);
    await refreshCart({ ...latest.current, method }).catch(() => undefined);
    setNewMethod(undefined);
  }

  async function toggleWallet(useWallet: boolean) {
    setNewUseWallet(useWallet);
    await refreshCart({ ...latest.current, useWallet }).catch(() => onWalletError(useWallet, t, cart));
    setNewUseWallet(undefined);
  }

  /**
   * Sends the payment and gives it to `follow` once the server has it. The request names no order, so that one whose
   * answer got lost is looked for among the newest payments. It may also arrive after the next one was refused, and is then
   * followed `instead` of that.
   */
  async function pay(follow: (payment: PaidCart, instead?: string) => void) {
    // A second tap may come before the button has been drawn as busy.
    if (isSent.current) return;
    isSent.current = true;
    setPaying(true);
    const release = () => {
      isSent.current = false;
      setPaying(false);
    };
    const session = currentSession();
    const ids = idsIn(cart);
    const wish = ids.join();
    const begin = (payment: PaidCart, instead?: string) => {
      release();
      follow(payment, instead);
    };
    const lookBeside = (known?: string) =>
      findOtherPayment<PaidCart>(
        'TOLVAN',
        cart,
        (payment) => payment.id !== known && idsIn(payment).some((id) => ids.includes(id)),
      );
    const look = () => lookBeside();
    const unsure = stopAsking(wish);
    if (unsure) {
      const late = await look().catch(() => undefined);
      if (late) return begin(late);
    }
    try {
      const variables = { ...variablesFor(priced), ...(months > 1 && { months }) };
      const started = (await sendPayment({ variables })).data?.finePayment as MobilityCartRecord | undefined;
      if (!started?.id) throw emptyAnswer(LOADING_ERROR);
      begin(started);
      if (unsure) findOut(wish, () => lookBeside(started.id), { begin: (late) => begin(late, started.id) });
    } catch (error) {
      if (isRefusal(error)) {
        // Paid from another window, or by the request before this one: that payment has the end to tell.
        const paid = await look().catch(() => undefined);
        if (paid) return begin(paid);
        release();
        tellFailure(error);
        if (!unsure) return;
      }
      awaitUnanswered(wish, look, { sent: { at: Date.now(), session }, begin, release });
    }
  }

  return {
    ...means,
    cart,
    months,
    isMethodBusy: !!newMethod,
    isWalletBusy: newUseWallet !== undefined,
    isPaying,
    selectMonths: (chosen: number) => setPriced((before) => ({ ...before, months: chosen })),
    selectNewPaymentMethod,
    toggleWallet,
    pay,
  };
}
