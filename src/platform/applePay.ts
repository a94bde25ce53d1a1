import { type ApplePay, APPLE_PAY_CONEKTA_ERROR, STRIPE_ERROR, type StripeLibrary } from './payLibrary';

const message = 'This build has no Apple Pay';

/** Both need native code of their own. A build without it says that the phone can't pay with Apple Pay. */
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
