import errorPicture from '@/assets/pictures/error.svg';
import signalPicture from '@/assets/pictures/weakSignal.svg';
import { askForStart, askProgress, findOut } from '@/core/cart/followOrder';
import { ENV_VARIABLES } from '@/core/constants';
import { TRANSACTION_STATUS } from '@/core/constants/transaction';
import { type DialogOverlayProps, DialogTypes } from '@/core/dialogs';
import { openWhatsAppZuvel } from '@/core/facade';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { getStateStore } from '@/core/store';
import { type TransactionState } from '@/core/store/initialState';
import { SET_TRANSACTION } from '@/core/store/transaction/actions';
import { t } from '@/i18n';
import { pushScreen } from '@/navigation/pushScreen';
import { navigation } from '@/platform/navigation';

import { tellNotCharged, tellOfOtherTicket } from './paymentDoubt';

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

const showDoubt = (legend: 'legend' | 'legendLost', onClose?: () => void) =>
  showNotice({
    image: signalPicture,
    title: t('common.paymentDoubt.title'),
    legend: t(`screens.parkingTransaction.paymentUnknown.${legend}`),
    onClose,
  });

/** The server is out of reach. Gives the way to take the notice back. */
export function showPaymentUnknown() {
  const id = showDoubt('legend');
  return () => void navigation.dismissOverlay(id);
}

interface LateCharge {
  /** Only when that was before the app was opened. */
  sentAt?: number;
  /** The payment has arrived after all, and its ticket is the open one. */
  begin: () => void;
  /** Before the user is told. False: nothing is shown. */
  beforeNotice?: () => boolean | void;
  onClose?: () => void;
}

const { PAID_IN_CASHIER, ERROR_VERIFYING_FARE, PRICE_CHANGE } = TRANSACTION_STATUS;
/** Whatever became of the request, the parking has spoken. */
const DECIDED: (string | undefined)[] = [PAID_IN_CASHIER, ERROR_VERIFYING_FARE, PRICE_CHANGE];

/**
 * A ticket's payment was sent and never answered. The server is asked until it is known what became of it; once the user
 * has been told, the ticket can be paid again. `paid` is the ticket as it stood then. Returns the way to stop.
 */
export function awaitLateCharge(
  paid: TransactionState,
  { sentAt, begin, beforeNotice, onClose }: LateCharge,
) {
  const { dispatch, getState } = getStateStore();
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
    askForStart(askProgress(paid.id), ({ stage, status }) => !!stage || DECIDED.includes(status), paid.cart),
    {
      sentAt,
      tell() {
        if (beforeNotice?.() !== false) notice = showDoubt('legendLost', close);
      },
      begin() {
        takeBack();
        const { id } = getState().transaction;
        // Deleted meanwhile, the ticket comes back: its payment has an end to tell.
        if (!id) dispatch({ type: SET_TRANSACTION, payload: paid });
        if (!id || id === paid.id) begin();
        else tellOfOtherTicket(paid.id);
      },
      settle: () => (notice ? navigation.updateProps(notice, failure()) : tellNotCharged()),
    },
  );
  return () => {
    takeBack();
    return stop();
  };
}
