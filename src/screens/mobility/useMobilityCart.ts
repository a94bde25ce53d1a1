import { useMutation } from '@apollo/client/react';
import { useEffect, useRef, useState } from 'react';

import { onWalletError } from '@/core/facade';
import { type PaymentMethod } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
import { getCreditCardMethod, NO_METHOD } from '@/screens/payments/public';

import { CREATE_MOBILITY_CART_MUTATION, PAY_FENDRAX_CART, type VehicleType } from './documents';
import { emptyAnswer, tellFailure } from './failures';
import { chosenItems, idsIn, type MobilityCartRecord, plansOf } from './rules';
import { type MobilityService } from './vocabulary';

const LOADING_ERROR = 'Error loading cart';

interface Priced {
  cart: MobilityCartRecord;
  method: PaymentMethod;
  useWallet: boolean;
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
  const [state, setState] = useState<Priced>({
    cart: opened,
    method: card ? getCreditCardMethod(card) : NO_METHOD,
    useWallet: canUsePrepaid && (opened.metadata?.walletCharge ?? 0) > 0,
    months: 1,
  });
  const [isMethodBusy, setMethodBusy] = useState(false);
  const [isWalletBusy, setWalletBusy] = useState(false);
  const [price] = useMutation(CREATE_MOBILITY_CART_MUTATION, { fetchPolicy: 'no-cache' });
  const [sendPayment, { loading: isPaying }] = useMutation(PAY_FENDRAX_CART);
  const isSent = useRef(false);
  // The screens that choose a card or the months call back long after they were opened.
  const latest = useRef(state);
  useEffect(() => void (latest.current = state));
  const change = (fields: Partial<Priced>) => setState((before) => ({ ...before, ...fields }));

  const variablesFor = ({ cart, method, useWallet }: Priced) => ({
    vehicleId: car.id,
    ...chosenItems(service, idsIn(cart)),
    useWallet,
    ...(method.id && { creditCardId: method.id }),
  });

  async function refreshCart(wanted: Priced) {
    try {
      const answer = (await price({ variables: variablesFor(wanted) })).data?.finePreview;
      if (!answer?.status) throw emptyAnswer(LOADING_ERROR);
      const cart = answer as MobilityCartRecord;
      const { method, useWallet } = wanted;
      setState(({ months }) => ({
        cart,
        method,
        useWallet,
        months: plansOf(cart).some((plan) => plan.months === months) ? months : 1,
      }));
    } catch (error) {
      tellFailure(error);
      throw error;
    }
  }

  async function selectNewPaymentMethod(method: PaymentMethod) {
    setMethodBusy(true);
    const before = latest.current;
    change({ method });
    await refreshCart({ ...before, method }).catch(() => change({ method: before.method }));
    setMethodBusy(false);
  }

  async function toggleWallet(useWallet: boolean) {
    setWalletBusy(true);
    const before = latest.current;
    change({ useWallet });
    await refreshCart({ ...before, useWallet }).catch(() => {
      onWalletError(useWallet, t, before.cart);
      change({ useWallet: before.useWallet });
    });
    setWalletBusy(false);
  }

  /** The started payment; nothing when the server refused it, which the user has been told. */
  async function pay() {
    // A second tap may come before the button has been drawn as busy.
    if (isSent.current) return;
    isSent.current = true;
    try {
      const { months } = state;
      const variables = { ...variablesFor(state), ...(months > 1 && { months }) };
      const cart = (await sendPayment({ variables })).data?.finePayment;
      if (!cart?.id) throw emptyAnswer(LOADING_ERROR);
      return cart;
    } catch (error) {
      tellFailure(error);
    } finally {
      isSent.current = false;
    }
  }

  return {
    ...state,
    isMethodBusy,
    isWalletBusy,
    isPaying,
    selectMonths: (months: number) => change({ months }),
    selectNewPaymentMethod,
    toggleWallet,
    pay,
  };
}
