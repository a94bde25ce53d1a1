import { showFeatureDisabled } from '../dialogs';
import { type FeatureFlags } from '../store/featureFlags';
import { type MethodKind } from '../store/payments/actions';

/** What one kind of payment accepts. */
export interface PaymentOptionsFlags {
  cardPayment: boolean;
  applePay: boolean;
  payPal: boolean;
  mercadoPago: boolean;
}

interface Switches {
  isOn: (flags: FeatureFlags['payments']) => boolean;
  option: keyof PaymentOptionsFlags;
  texts: 'cards' | 'applePay' | 'payPal' | 'mercadoPago';
}

const SWITCHES: Record<MethodKind, Switches> = {
  CARD: { isOn: ({ cards }) => cards.active, option: 'cardPayment', texts: 'cards' },
  APPLE_PAY: { isOn: ({ applePay }) => applePay, option: 'applePay', texts: 'applePay' },
  PAY_PAL: { isOn: ({ payPal }) => payPal.functionality, option: 'payPal', texts: 'payPal' },
  MERCADO_PAGO: {
    isOn: ({ mercadoPago }) => mercadoPago.active,
    option: 'mercadoPago',
    texts: 'mercadoPago',
  },
};

/** Whether a kind of method can pay now: its own switch and the payment's must both be on. */
export const isMethodOn = (
  type: MethodKind,
  { payments }: Pick<FeatureFlags, 'payments'>,
  accepted: Partial<PaymentOptionsFlags> = {},
) => SWITCHES[type].isOn(payments) && accepted[SWITCHES[type].option] !== false;

/** Says that it is off, and to pay with another one. */
export function showMethodOff(type: MethodKind, onClose?: () => void) {
  const texts = `payments.paymentOptions.${SWITCHES[type].texts}` as const;
  showFeatureDisabled({ title: `${texts}.title`, legend: `${texts}.legend`, onPop: onClose });
}
