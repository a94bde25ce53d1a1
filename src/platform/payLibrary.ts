/** What the phone's pay sheets take and answer, whichever processor stands behind them. */
export const APPLE_PAY_CONEKTA_ERROR = {
  USER_CANCELLED: 'USER_CANCELLED',
  APPLE_PAY_NOT_AVAILABLE: 'APPLE_PAY_NOT_AVAILABLE',
} as const;

export const STRIPE_ERROR = { Canceled: 'Canceled', Failed: 'Failed', Unknown: 'Unknown' } as const;

export interface PayRequest {
  merchantIdentifier: string;
  supportedNetworks: string[];
  countryCode: string;
  currencyCode: string;
  label: string;
  amount: string;
}

/** The sheet of the phone itself. */
export interface ApplePay {
  canMakePayments(): Promise<boolean>;
  /** Gives the token that pays; the sheet stays open until `completePayment`. */
  pay(request: PayRequest): Promise<unknown>;
  completePayment(success: boolean, errorMessage: string | null): Promise<void>;
}

export interface IntentRequest {
  clientSecret: string;
  label: string;
  amount: string;
  countryCode: string;
  currencyCode: string;
}

export interface IntentError {
  code: string;
  message: string;
  /** The bank's answer, where it gave one. Without it a payment that failed may have been taken all the same. */
  declineCode?: string | null;
}

/** The processor's library, which shows the same sheet and charges by itself. */
export interface StripeLibrary {
  errorCodes: typeof STRIPE_ERROR;
  init(settings: { publishableKey: string; merchantIdentifier: string }): Promise<void>;
  isPlatformPaySupported(): Promise<boolean>;
  confirmPlatformPay(request: IntentRequest): Promise<{ paymentIntent?: object; error?: IntentError }>;
}
