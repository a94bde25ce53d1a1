import { useState } from 'react';

import { type Discount } from '@/core/documents/discount';
import { onWalletError } from '@/core/facade';
import { type Cart, type PaymentMethod } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
import { navigation } from '@/platform/navigation';

import { tellDiscountError } from './paymentNotices';
import { type QuoteRequest } from './useCartLoad';

/** `onError` is for what the view doesn't deal with by itself. Nothing: the view has moved on. */
export type AskPrice = (request?: QuoteRequest, onError?: (error: unknown) => void) => Promise<Cart | void>;

interface QuotesOptions {
  componentId: string;
  cart: Cart;
  useWallet: boolean;
  askPrice: AskPrice;
  onMethodError?: () => void;
}

/** What the user can choose for a cart. Each choice asks for a new price, and counts once that is there. */
export function useQuotes({ componentId, cart, useWallet, askPrice, onMethodError }: QuotesOptions) {
  // Another choice may follow before the first one is answered: the price is known after the last.
  const [methods, countMethods] = useState(0);
  const [toggles, countToggles] = useState(0);

  return {
    updatingCommission: methods > 0,
    loadingToggleWallet: toggles > 0,

    async onSelectNewMethod(method: PaymentMethod) {
      countMethods((count) => count + 1);
      await askPrice({ method }, onMethodError);
      countMethods((count) => count - 1);
    },

    async toggleWallet(use = !useWallet) {
      countToggles((count) => count + 1);
      await askPrice({ newVariables: { useWallet: use } }, () => onWalletError(use, t, cart));
      countToggles((count) => count - 1);
    },

    /** Rejects when the new price doesn't carry the discount; why has been told by then. */
    async selectDiscountCB({ id: discountId }: Discount) {
      const quoted = await askPrice({ newVariables: { discountId } }, (error) => {
        tellDiscountError(error);
        throw error;
      });
      // The sheet has moved on, and tells what became of the cart.
      if (!quoted) void navigation.popTo(componentId);
      else if (quoted.discounts?.some(({ metadata }) => metadata?.id === discountId)) return;
      else if (!quoted.discountNotInSchedule?.id) tellDiscountError();
      throw new Error('The cart has not taken the discount');
    },
  };
}
