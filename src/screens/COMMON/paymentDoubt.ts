import { askProgress, followOrder } from '@/core/cart/followOrder';
import { refreshWallet } from '@/core/cart/refreshWallet';
import { TRANSACTION_STATUS } from '@/core/constants/transaction';
import { showSnackBar, type SnackBar } from '@/core/feedback';
import { t } from '@/i18n';
import { navigation } from '@/platform/navigation';

const UNSURE_DURATION = 8000;

/** A payment was sent and never answered, and the server is still asked about it. */
export const tellUnsure = () =>
  showSnackBar({
    type: 'info',
    title: t('common.paymentDoubt.title'),
    legend: t('common.paymentDoubt.legend'),
    duration: UNSURE_DURATION,
    hideCloseButton: false,
  });

/** What was unsure has turned out not to have been charged. */
export const tellNotCharged = () =>
  showSnackBar({
    type: 'info',
    title: t('common.paymentDoubt.notCharged.title'),
    legend: t('common.paymentDoubt.notCharged.legend'),
    duration: UNSURE_DURATION,
    hideCloseButton: false,
  });

const { IN_PROGRESS, PAID, CORVANE_ERROR, VALET_ERROR } = TRANSACTION_STATUS;
const CHARGED: (string | undefined)[] = [PAID, CORVANE_ERROR, VALET_ERROR];

/** A late payment is under way, and another ticket has taken the place of its own. */
export const tellOfOtherTicket = (orderId: string) =>
  followOrder(askProgress(orderId), ({ status }) => {
    if (status === IN_PROGRESS) return true;
    refreshWallet();
    if (!CHARGED.includes(status)) tellNotCharged();
    else
      showSnackBar({
        type: 'info',
        title: t('common.paymentDoubt.otherTicket.title'),
        legend: t('common.paymentDoubt.otherTicket.legend'),
        duration: UNSURE_DURATION,
        hideCloseButton: false,
      });
    return false;
  });

/** The end of a payment comes into view where it was begun. Who has gone to another tab meanwhile hears of it there. */
export function tellElsewhere(componentId: string, news: Pick<SnackBar, 'type' | 'title'>) {
  if (!navigation.isElsewhere(componentId)) return;
  showSnackBar({ ...news, legend: t('common.paymentDoubt.elsewhere'), duration: UNSURE_DURATION });
}
