import { type SheetStateProps } from '@/core/scanner';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { getStateStore, useAppDispatch } from '@/core/store';
import { setPaymentInProgress, updateTransactionPaymentMethod } from '@/core/store/transaction/actions';
import { type PaymentMethod } from '@/core/store/transaction/cart';
import { pushScreen } from '@/navigation/pushScreen';

import { getCartFlags } from '../cart/cartRules';

interface WayBack extends Pick<SheetStateProps, 'componentId' | 'goToLastState'> {
  /** What was refused. */
  selected: PaymentMethod;
}

/** From a refused payment back to its cart, as it is or with another method. */
export function useWayBack({ componentId, goToLastState, selected }: WayBack) {
  const dispatch = useAppDispatch();
  const goBack = () => {
    dispatch(setPaymentInProgress(false));
    goToLastState();
  };
  const changePaymentMethod = () => {
    goBack();
    const flags = getStateStore().getState().remoteConfigFeatureFlags;
    const { serviceIntermittence, paymentRefunds } = flags.parkingTicketPayment;
    pushScreen(
      componentId,
      SCREEN_TYPE.LOGGED,
      SCREENS_CONSTANTS.LOGGED.PAYMENTS,
      {},
      {
        selected,
        fromFlags: { ...getCartFlags(flags).paymentOptions, serviceIntermittence, paymentRefunds },
        onSelect: (method: PaymentMethod) => dispatch(updateTransactionPaymentMethod(method)),
      },
    );
  };
  return { goBack, changePaymentMethod };
}
