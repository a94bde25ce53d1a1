import { DIALOG_BUTTONS, showDialog } from '@/core/dialogs';
import { type PropsOf, SCREENS_CONSTANTS } from '@/core/screens';
import { type PaymentMethod } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
import { openLogged } from '@/navigation/pushScreen';

interface CreditCardOptions {
  componentId: string;
  paymentMethod: Partial<PaymentMethod>;
  onSelectNewPayment: (method: PaymentMethod) => unknown;
  /** The caller is an overlay and has no stack to open screens on. */
  isOverlay?: boolean;
}

/** What can be chosen in place of the card. */
export interface BlockedOptions extends Pick<
  PropsOf<'TAB_PAYMENTS'>,
  'showPrepaid' | 'showOtherPaymentMethods' | 'onlyCardsAllowed' | 'setAsDefault' | 'fromFlags'
> {
  onClose?: () => void;
}

const { PAYMENTS, PAYMENTS_OVERLAY } = SCREENS_CONSTANTS.LOGGED;

/** Tells that the payment's card is blocked and offers to pay with something else. */
export function useCreditCard({
  componentId,
  paymentMethod,
  onSelectNewPayment,
  isOverlay = false,
}: CreditCardOptions) {
  const showDisabledDialog = ({ onClose, ...chooser }: BlockedOptions = {}) =>
    showDialog({
      helpButton: true,
      fromId: componentId,
      onClose,
      title: t('screens.parkingTransaction.paymentErrors.CARD_BLOCKED.title'),
      legend: t('screens.parkingTransaction.paymentErrors.CARD_BLOCKED.legend', {
        card: paymentMethod.extraData?.last4 ?? '',
      }),
      buttons: [
        {
          type: DIALOG_BUTTONS.CONFIRM,
          buttonType: 'primary',
          text: t('screens.parkingTransaction.changeMethod'),
          onPress: () =>
            openLogged(componentId, isOverlay ? PAYMENTS_OVERLAY : PAYMENTS, {
              ...chooser,
              isOverlay,
              onSelect: onSelectNewPayment,
            }),
        },
      ],
    });
  return { showDisabledDialog };
}
