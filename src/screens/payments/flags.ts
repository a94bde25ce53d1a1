import { type PaymentOptionsFlags } from '@/core/cart/methods';

/** What a payment accepts, the prepaid wallet included. */
export interface CartPaymentFlags extends PaymentOptionsFlags {
  prepaid: boolean;
}

export const ALL_OPTIONS: CartPaymentFlags = {
  cardPayment: true,
  applePay: true,
  payPal: true,
  mercadoPago: true,
  prepaid: true,
};
