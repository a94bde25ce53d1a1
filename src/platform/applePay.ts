import { type ApplePay, APPLE_PAY_CONEKTA_ERROR, STRIPE_ERROR, type StripeLibrary } from './payLibrary';

const message = 'This build has no Apple Pay';

/** Apple Pay and the Stripe library need native modules. This build has none, so both are unavailable. */
export const applePay: ApplePay = {
  canMakePayments: () => Promise.resolve(false),
  pay: () =>
    Promise.reject(
      Object.assign(new Error(message), { code: APPLE_PAY_CONEKTA_ERROR.APPLE_PAY_NOT_AVAILABLE }),
    ),
  completePayment: () => Promise.resolve(),
};

export const loadStripeLibrary = (): Promise<StripeLibrary> =>
  Promise.resolve({
    errorCodes: STRIPE_ERROR,
    init: () => Promise.resolve(),
    isPlatformPaySupported: () => Promise.resolve(false),
    confirmPlatformPay: () => Promise.resolve({ error: { code: STRIPE_ERROR.Unknown, message } }),
  });
