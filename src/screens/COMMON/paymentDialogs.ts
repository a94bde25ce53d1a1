import errorPicture from '@/assets/pictures/error.svg';
import signalPicture from '@/assets/pictures/weakSignal.svg';
import { askForStart, askProgress, findOut } from '@/core/cart/followOrder';
import { ENV_VARIABLES } from '@/core/constants';
import { type DialogOverlayProps, DialogTypes } from '@/core/dialogs';
import { openWhatsAppZuvel } from '@/core/facade';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { getStateStore } from '@/core/store';
import { type Cart } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
import { pushScreen } from '@/navigation/pushScreen';
import { navigation } from '@/platform/navigation';

import { tellNotCharged } from './paymentDoubt';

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

type Notice = Pick<DialogOverlayProps, 'image' | 'title' | 'legend' | 'onClose'>;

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
const showDoubt = (legend: 'legend' | 'legendLost', onClose?: () => void) =>
  showNotice({
    image: signalPicture,
    title: t(`${UNKNOWN}.title`),
    legend: t(`${UNKNOWN}.${legend}`),
    onClose,
  });

/** The server is out of reach. Gives the way to take the notice back. */
export function showPaymentUnknown() {
  const id = showDoubt('legend');
  return () => void navigation.dismissOverlay(id);
}

interface LateCharge {
  /** The order as it stood when the payment was sent. */
  before: Cart;
  /** The payment has arrived after all. */
  begin: () => void;
  /** How long the user waits without being told. */
  patience?: number;
  /** Before the user is told. False: nothing is shown. */
  beforeNotice?: () => boolean | void;
  onClose?: () => void;
}

/**
 * A ticket's payment was sent and never answered, and the server knows of none yet. It is asked until it is known what
 * became of it; meanwhile the ticket can be paid again. Returns the way to stop.
 */
export function awaitLateCharge(
  orderId: string,
  { before, begin, patience, beforeNotice, onClose }: LateCharge,
) {
  let notice = '';
  const close = () => {
    notice = '';
    onClose?.();
  };
  const takeBack = () => {
    if (!notice) return;
    void navigation.dismissOverlay(notice);
    close();
  };
  const stop = findOut(
    askForStart(askProgress(orderId), ({ stage }) => !!stage, before),
    {
      patience,
      tell() {
        if (beforeNotice?.() !== false) notice = showDoubt('legendLost', close);
      },
      begin() {
        takeBack();
        begin();
      },
      settle: () => (notice ? navigation.updateProps(notice, failure()) : tellNotCharged()),
    },
  );
  return () => {
    stop();
    takeBack();
  };
}
