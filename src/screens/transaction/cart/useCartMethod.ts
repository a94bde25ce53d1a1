import { useMemo } from 'react';

import { createNumberFormat } from '@/core/facade';
import { type Cart, type PaymentMethod } from '@/core/store/transaction/cart';
import {
  useApplePay,
  useCreditCard,
  useCurrentMethod,
  useOnManageCartPaymentMethod,
} from '@/screens/payments/public';

import { canPayCart, type CartFlags, hasPaypalAmount } from './cartRules';

interface CartMethodOptions {
  componentId: string;
  cart: Cart;
  chosen: PaymentMethod;
  onSelectNewMethod: (method: PaymentMethod) => unknown;
  flags: CartFlags;
  isOverlay?: boolean;
}

/** Keeps the method of a cart valid, and tells its foot whether and how it can pay. */
export function useCartMethod({
  componentId,
  cart,
  chosen,
  onSelectNewMethod,
  flags,
  isOverlay,
}: CartMethodOptions) {
  const paymentMethod = useCurrentMethod(chosen);
  const { cardPayment, applePay: phonePay, payPal, mercadoPago } = flags.paymentOptions;
  const methodVars = useMemo(
    () => ({ paymentOptionsFlags: { cardPayment, applePay: phonePay, payPal, mercadoPago } }),
    [cardPayment, phonePay, payPal, mercadoPago],
  );
  useOnManageCartPaymentMethod({
    currentPaymentMethod: paymentMethod,
    updatePaymentMethod: onSelectNewMethod,
    methodVars,
  });
  const { showDisabledDialog } = useCreditCard({
    componentId,
    paymentMethod,
    onSelectNewPayment: onSelectNewMethod,
    isOverlay,
  });
  const applePay = useApplePay({ start: true, transaction: cart });
  const footer = {
    showDisabledDialog,
    featureFlags: flags,
    currFormatter: createNumberFormat({ currency: cart.currency || 'MXN' }).currFormatter,
    canPay: canPayCart(paymentMethod, cart, flags, applePay),
    canPayWithApplePay: applePay.canPay,
    isApplePaySupported: applePay.isSupported,
    canPayStatus: applePay.canPayStatus,
    paypalValidAmount: hasPaypalAmount(cart, flags),
    hasCardCharge: (cart.processorCharge ?? 0) > 0,
    hasWalletCharge: (cart.walletCharge ?? 0) > 0,
  };
  return { paymentMethod, applePay, footer };
}
