import { showDialog, showFeatureDisabled } from '@/core/dialogs';
import { ClerverTap } from '@/core/telemetry/cleverTap';
import { DEFAULT_PAYMENT_METHODS } from '@/core/store/payments/actions';
import { type Cart, type PaymentMethod } from '@/core/store/transaction/cart';
import { t, type TextKey } from '@/i18n';
import { showApplePayNotConfig } from '@/screens/payments/public';

interface CantPay {
  paymentMethod: Partial<PaymentMethod>;
  transaction: Cart;
  canPayWithApplePay: boolean;
  isApplePaySupported: boolean;
  canPayStatus: string;
  featureFlags: { minAmountPaypal: number };
  showDisabledDialog: () => unknown;
}

const { APPLE_PAY, CARD, PAY_PAL } = DEFAULT_PAYMENT_METHODS;

/** Tells why the cart can't be paid with its method, and what to do about it. */
export function explainCantPay({
  paymentMethod: { type, extraData },
  transaction: { processorCharge = 0 },
  canPayWithApplePay,
  isApplePaySupported,
  canPayStatus,
  featureFlags,
  showDisabledDialog,
}: CantPay) {
  if (type === APPLE_PAY && !(canPayWithApplePay && isApplePaySupported)) {
    if (!isApplePaySupported) return showApplePayNotConfig();
    const texts = `screens.parkingTransaction.paymentErrors.${canPayStatus}`;
    showDialog({ title: t(`${texts}.title` as TextKey), legend: t(`${texts}.legend` as TextKey) });
  } else if (type === CARD && extraData?.status === 'BLOCKED') {
    ClerverTap.logEvent({ event: 'Error in payment methods', props: { message: 'Card blocked' } });
    showDisabledDialog();
  } else if (type === PAY_PAL && processorCharge < featureFlags.minAmountPaypal)
    showDialog({
      title: t('screens.parkingTransaction.paypal.errorAmount.title'),
      legend: t('screens.parkingTransaction.paypal.errorAmount.legend'),
    });
  else
    showFeatureDisabled({
      title: 'parkingTicketPayment.cantPay.title',
      legend: 'parkingTicketPayment.cantPay.legend',
    });
}
