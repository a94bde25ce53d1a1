import { t } from '@/i18n';
import { alert } from '@/platform/alert';

/** Asks for a confirmation in the system's own alert. */
export const askToGoOn = (title: string, legend: string, goOn: () => unknown) =>
  alert(title, legend, [
    { text: t('common.cancel'), style: 'cancel' },
    { text: t('common.continue'), onPress: () => void goOn() },
  ]);
