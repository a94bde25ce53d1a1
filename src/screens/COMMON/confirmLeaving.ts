import { DIALOG_BUTTONS, DialogTypes, showDialog } from '@/core/dialogs';
import { t } from '@/i18n';
import { leaveScreen } from '@/navigation/leaveScreen';

/** Asks before a form closes, because what was typed there would be lost. */
export const confirmLeaving = (componentId: string) =>
  void showDialog({
    type: DialogTypes.CONFIRMATION,
    title: t('common.unsaved.title'),
    buttons: [
      { type: DIALOG_BUTTONS.CANCEL },
      {
        type: DIALOG_BUTTONS.CONFIRM,
        text: t('common.unsaved.leave'),
        onPress: () => leaveScreen(componentId),
      },
    ],
  });
