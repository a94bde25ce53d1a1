import { ENV_VARIABLES } from '@/core/constants';
import { DIALOG_BUTTONS, DialogTypes, showDialog } from '@/core/dialogs';
import { openWhatsAppZuvel } from '@/core/facade/links';
import { getStateStore } from '@/core/store';
import { ClerverTap } from '@/core/telemetry/cleverTap';
import { Firebase } from '@/core/telemetry/firebase';
import { t } from '@/i18n';

function askSupport() {
  const { deviceInfo, user } = getStateStore().getState();
  Firebase.logEvent({ event: 'Active digital ticket dialog help pressed' });
  return openWhatsAppZuvel(
    t('screens.config.whatsappMsg', {
      version: ENV_VARIABLES.APP_VERSION(),
      os: deviceInfo.OS,
      phone: user.phone || 'na',
    }),
  );
}

/** Says that the open digital ticket comes first: before signing out, or before deleting the account. */
export function showDialogTicketActive(signOut = false) {
  const event = `Digital ticket ${signOut ? 'sign out' : 'delete account'} pressed`;
  ClerverTap.logEvent({ event });
  Firebase.logEvent({ event });
  showDialog({
    type: DialogTypes.ACTIONS_LIST,
    clossable: false,
    hasCloseButton: false,
    title: t('screens.config.dialogDigitalTicket.title'),
    legend: t(`screens.config.dialogDigitalTicket.${signOut ? 'legendSignOut' : 'legend'}`),
    buttons: [
      {
        type: DIALOG_BUTTONS.HELP,
        buttonType: 'secondary',
        text: t('screens.config.dialogDigitalTicket.helpButton'),
        onPress: askSupport,
      },
      {
        buttonType: 'primary',
        text: t('common.understood'),
        onPress: () => Firebase.logEvent({ event: 'Active digital ticket dialog understood pressed' }),
      },
    ],
  });
}
