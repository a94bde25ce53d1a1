import errorPicture from '@/assets/pictures/error.svg';
import signalPicture from '@/assets/pictures/weakSignal.svg';
import { ENV_VARIABLES } from '@/core/constants';
import { openWhatsAppZuvel } from '@/core/facade';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { getStateStore } from '@/core/store';
import { t } from '@/i18n';
import { type DialogOverlayProps, DialogTypes, showDialog } from '@/navigation/dialogs';
import { pushScreen } from '@/navigation/pushScreen';
import { navigation } from '@/platform/navigation';

const TEXTS = 'screens.parkingTransaction.paymentFailedModal';

function askForHelp() {
  const { deviceInfo, user } = getStateStore().getState();
  const message = t(`${TEXTS}.helpMessage`, {
    version: ENV_VARIABLES.APP_VERSION(),
    os: deviceInfo.OS,
    phone: user.phone || 'na',
  });
  return openWhatsAppZuvel(message);
}

const withHelp = (onUnderstood?: () => void): DialogOverlayProps => ({
  type: DialogTypes.ACTIONS_LIST,
  clossable: false,
  showErrorImg: true,
  buttons: [
    { text: t(`${TEXTS}.helpButton`), buttonType: 'secondary', onPress: askForHelp },
    { text: t(`${TEXTS}.button`), buttonType: 'primary', onPress: onUnderstood },
  ],
});

/** Only for a payment of which the server says that nothing was charged. */
export const showPaymentFailed = () =>
  showDialog({
    ...withHelp(),
    image: errorPicture,
    title: t(`${TEXTS}.title`),
    legend: t(`${TEXTS}.legend`),
  });

let lastNotice = 0;

/** Nobody knows yet whether the charge was made. Gives the way to take the notice back once somebody does. */
export function showPaymentUnknown() {
  const id = `PAYMENT_UNKNOWN_${++lastNotice}`;
  const props: DialogOverlayProps = {
    ...withHelp(),
    image: signalPicture,
    title: t('screens.parkingTransaction.paymentUnknown.title'),
    legend: t('screens.parkingTransaction.paymentUnknown.legend'),
  };
  pushScreen('', SCREEN_TYPE.COMMON, SCREENS_CONSTANTS.COMMON.DIALOG, {}, props, id);
  return () => void navigation.dismissOverlay(id);
}
