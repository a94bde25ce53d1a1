import { askUser } from '@/core/dialogs';
import { t } from '@/i18n';
import { leaveScreen } from '@/navigation/leaveScreen';

/** Asks before a form closes, because what was typed there would be lost. */
export const confirmLeaving = (componentId: string) =>
  void askUser(
    { title: t('common.unsaved.title') },
    { text: t('common.unsaved.leave'), onPress: () => leaveScreen(componentId) },
  );
