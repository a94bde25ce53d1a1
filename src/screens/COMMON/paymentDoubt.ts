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

/** The end of a payment comes into view where it was begun. Who has gone to another tab meanwhile hears of it there. */
export function tellElsewhere(componentId: string, news: Pick<SnackBar, 'type' | 'title'>) {
  if (!navigation.isElsewhere(componentId)) return;
  showSnackBar({ ...news, legend: t('common.paymentDoubt.elsewhere'), duration: UNSURE_DURATION });
}
