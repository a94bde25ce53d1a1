import { t } from '@/i18n';
import { DIALOG_BUTTONS, DialogTypes, showDialog } from '@/navigation/dialogs';
import { navigation } from '@/platform/navigation';
import { Colors } from '@/theme';

const SUPPORT_TAB = 0;

export const showCameraNotFoundError = ({ componentId }: { componentId: string }) =>
  showDialog({
    type: DialogTypes.ERROR,
    showErrorImg: true,
    hasCloseButton: true,
    title: t('screens.scanner.cameraNotFoundError.title'),
    legend: t('screens.scanner.cameraNotFoundError.legend'),
    buttons: [
      {
        type: DIALOG_BUTTONS.CONFIRM,
        text: t('screens.scanner.cameraNotFoundError.helpButton'),
        style: { container: { backgroundColor: Colors.DarkCyan } },
        onPress: () => navigation.mergeOptions(componentId, { bottomTabs: { currentTabIndex: SUPPORT_TAB } }),
      },
    ],
  });
