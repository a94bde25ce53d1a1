import { t } from '@/i18n';
import { config } from '@/platform/config';
import { fetchWithin } from '@/platform/fetchWithin';
import { getNetworkAddress, getReachability, onReachability, type Reachability } from '@/platform/network';

import { getIpAddress } from '../device';
import { hideMessage, showMessage } from '../feedback';
import { type AppThunk } from '../store';
import { NETWORK_STATE_CHANGED } from '../store/app/actions';
import { updateDeviceInfoProperties } from '../store/deviceInfo/actions';
import { WifiOffIcon } from './WifiOffIcon';

interface NotNetworkOptions {
  autoHide?: boolean;
  duration?: number;
  onHide?: () => void;
}

/** One line of words, with its space above and below. */
const BANNER_HEIGHT = 51;

export const showNotNetwork = ({ autoHide = true, duration = 3000, onHide }: NotNetworkOptions = {}) =>
  showMessage({
    message: t('errors.noNetwork'),
    type: 'danger',
    icon: { icon: 'auto', position: 'left' },
    renderFlashMessageIcon: () => <WifiOffIcon />,
    titleProps: { numberOfLines: 1, adjustsFontSizeToFit: true },
    navigationOptions: {
      statusBar: { style: 'light' },
      // What stays for long must not lie over the way back.
      ...(!autoHide && { overlay: { interceptTouchOutside: false, roomAtTop: BANNER_HEIGHT } }),
    },
    autoHide,
    ...(autoHide && { duration }),
    onHide,
  });

let banner: string | null = null;

/** Shows the banner for as long as the network is lost. */
export const showNotNetworkMessage = (): AppThunk => (_dispatch, getState) => {
  const { networkConnection } = getState().app;
  if (!banner && !networkConnection) {
    const shown = showNotNetwork({
      autoHide: false,
      onHide() {
        if (banner === shown) banner = null;
      },
    });
    banner = shown;
  } else if (banner && networkConnection) {
    const shown = banner;
    banner = null;
    hideMessage(shown);
  }
};

const CHECK_WAIT = 5000;
const PROBE_LIMIT = 3000;

const probe = () =>
  fetchWithin(
    PROBE_LIMIT,
    config.PROBE_URL,
    { method: 'HEAD', cache: 'no-store' },
    (response) => response.ok,
  ).catch(() => false);

let endWait = () => {};

/** Whoever asked for something is told at once: a request that fails while a loss is being checked ends the wait. */
export const onRequestLost = () => endWait();

/** Short losses and states not known yet are common: only what lasts counts. */
async function isThereAfterAll() {
  await new Promise<void>((resolve) => {
    endWait = resolve;
    setTimeout(resolve, CHECK_WAIT);
  });
  return (await getReachability().catch(() => null)) || probe();
}

const setNetwork =
  (isUp: boolean): AppThunk =>
  (dispatch) => {
    dispatch(NETWORK_STATE_CHANGED(isUp));
    dispatch(showNotNetworkMessage());
  };

/** What a phone says of its network while the app is in the background is often wrong, and may stay so at the return. */
export const lookForNetwork = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!getState().app.networkConnection && (await probe())) dispatch(setNetwork(true));
};

const ADDRESS_LIMIT = 10_000;

/** The device's own address replaces the public one, which stands in where there is none. Nothing waits for it. */
const readAddress = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const ipAddress =
    (await getNetworkAddress().catch(() => null)) ??
    (getState().deviceInfo.ipAddress || (await getIpAddress(ADDRESS_LIMIT)));
  if (ipAddress) dispatch(updateDeviceInfoProperties({ ipAddress }));
};

let newest: Reachability = null;
let losses = 0;
let check: Promise<void> | undefined;

/** Until it is known whether a reported loss is one. */
export const lossChecked = () => check;

const checkLosses = (): AppThunk<Promise<void>> => async (dispatch) => {
  for (let handled = 0; handled !== losses && !newest;) {
    handled = losses;
    const isUp = await isThereAfterAll();
    if (newest) return;
    dispatch(setNetwork(isUp));
    if (!isUp) return;
  }
};

/**
 * A network that is there counts at once, also while a loss is being checked: requests wait for it. Losses are
 * checked one at a time, and once more when another is reported after the check found the network up.
 */
export const onChangeNetState =
  (isInternetReachable: Reachability): AppThunk<Promise<void>> =>
  async (dispatch) => {
    void dispatch(readAddress());
    newest = isInternetReachable;
    if (newest) {
      endWait();
      return dispatch(setNetwork(true));
    }
    losses += 1;
    check ??= dispatch(checkLosses()).finally(() => {
      check = undefined;
    });
    await check;
  };

export const initNetListener = (): AppThunk<() => void> => (dispatch) =>
  onReachability((reachable) => void dispatch(onChangeNetState(reachable)));
