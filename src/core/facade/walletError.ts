import { showSnackBar } from '@/core/feedback';
import { ClerverTap } from '@/core/telemetry/cleverTap';
import { type t as translate } from '@/i18n';

type Cart = Parameters<typeof ClerverTap.logEventPaymentCart>[0]['cart'];

/** The prepaid wallet could not be switched on or off for a cart. */
export function onWalletError(activating: boolean, t: typeof translate, cart?: Cart) {
  ClerverTap.logEventPaymentCart({
    cart,
    message: activating ? 'Error activating prepaid' : 'Error deactivating prepaid',
  });
  showSnackBar({
    type: 'error',
    duration: 2000,
    title: t(`screens.parkingTransaction.walletError.${activating ? 'activeTitle' : 'disabledTitle'}`),
    legend: t('screens.parkingTransaction.walletError.legend'),
  });
}
