import errorPicture from '@/assets/pictures/error.svg';
import signalPicture from '@/assets/pictures/weakSignal.svg';
import { ENV_VARIABLES } from '@/core/constants';
import { type DialogOverlayProps, DialogTypes } from '@/core/dialogs';
import { openWhatsAppZuvel } from '@/core/facade';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { getStateStore } from '@/core/store';
import { t } from '@/i18n';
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

let lastNotice = 0;

/** Gives the way to take the notice back once more is known. */
function showNotice(notice: Pick<DialogOverlayProps, 'image' | 'title' | 'legend'>) {
  const id = `PAYMENT_NOTICE_${++lastNotice}`;
  const props: DialogOverlayProps = {
    ...notice,
    type: DialogTypes.ACTIONS_LIST,
    clossable: false,
    showErrorImg: true,
    buttons: [
      { text: t(`${TEXTS}.helpButton`), buttonType: 'secondary', onPress: askForHelp },
      { text: t(`${TEXTS}.button`), buttonType: 'primary' },
    ],
  };
  pushScreen('', SCREEN_TYPE.COMMON, SCREENS_CONSTANTS.COMMON.DIALOG, {}, props, id);
  return () => void navigation.dismissOverlay(id);
}

/** Only for a payment of which the server says that nothing was charged. */
export const showPaymentFailed = () =>
  showNotice({ image: errorPicture, title: t(`${TEXTS}.title`), legend: t(`${TEXTS}.legend`) });

/** Nobody knows yet whether the charge was made. */
export const showPaymentUnknown = () =>
  showNotice({
    image: signalPicture,
    title: t('screens.parkingTransaction.paymentUnknown.title'),
    legend: t('screens.parkingTransaction.paymentUnknown.legend'),
  });
