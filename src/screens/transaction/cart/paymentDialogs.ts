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

type Notice = Pick<DialogOverlayProps, 'image' | 'title' | 'legend'>;

/** Stays open until more is known. */
export interface DoubtNotice {
  takeBack: () => void;
  /** Nothing was charged after all. */
  settle?: () => void;
}

function showNotice(notice: Notice) {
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
  return id;
}

const failure = (): Notice => ({
  image: errorPicture,
  title: t(`${TEXTS}.title`),
  legend: t(`${TEXTS}.legend`),
});

/** Only for a payment of which the server says that nothing was charged. */
export const showPaymentFailed = () => showNotice(failure());

const UNKNOWN = 'screens.parkingTransaction.paymentUnknown';
const showDoubt = (legend: 'legend' | 'legendLost') =>
  showNotice({ image: signalPicture, title: t(`${UNKNOWN}.title`), legend: t(`${UNKNOWN}.${legend}`) });

/** The server is out of reach. Gives the way to take the notice back. */
export function showPaymentUnknown() {
  const id = showDoubt('legend');
  return () => void navigation.dismissOverlay(id);
}

/** The server knows of no payment yet. */
export function showPaymentUnsure(): DoubtNotice {
  const id = showDoubt('legendLost');
  return {
    takeBack: () => void navigation.dismissOverlay(id),
    // Who has closed the notice meanwhile is not bothered again.
    settle: () => navigation.updateProps(id, failure()),
  };
}
