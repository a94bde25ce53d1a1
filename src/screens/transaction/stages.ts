/** How far one step of a payment has come; a step that hasn't begun has none. The values are parts of text keys. */
export const STAGE_STATES = { LOADING: 'loading', FAILED: 'failed', SUCCESS: 'success' } as const;
export type StageState = (typeof STAGE_STATES)[keyof typeof STAGE_STATES];

/** Where the server sent a refund. */
export const REFUNDED_TO = { PROCESSOR: 'PROCESSOR', WALLET: 'WALLET', MIXTURE: 'MIXTURE' } as const;

/** What a kind of payment method is called in text keys and events. */
export const REFUND_METHOD_KEYS = {
  CARD: 'card',
  PAY_PAL: 'paypal',
  APPLE_PAY: 'applePay',
  MERCADO_PAGO: 'mercadopago',
} as const;
