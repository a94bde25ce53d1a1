import { devLog } from '@/platform/devConsole';
import { getInitialURL, onURL } from '@/platform/links';
import { navigation } from '@/platform/navigation';
import { push } from '@/platform/push';

import { TAB_ORDER, type TabStack } from '../screens';
import { type AppThunk } from '../store';
import { selectTab, SET_HANDELING_DEEP_LINK } from '../store/app/actions';
import { ClerverTap } from '../telemetry/cleverTap';
import { Firebase } from '../telemetry/firebase';
import { upper } from '../upper';

export const initTabListener = (callback: (id: TabStack) => void) =>
  navigation.on('tabSelected', ({ selectedTabIndex }) => {
    const id = TAB_ORDER[selectedTabIndex];
    if (id) callback(id);
  });

const HANDLE_DELAY = 300;
const BUSY_TIME = 1000;

/** One link at a time: what arrives within a second of it, often the same link again, is dropped. */
export const onDeepLink =
  (url: unknown): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (getState().app.handelingDeepLink || !url || typeof url !== 'string') return;
    dispatch(SET_HANDELING_DEEP_LINK(true));
    setTimeout(() => dispatch(SET_HANDELING_DEEP_LINK(false)), BUSY_TIME);
    await new Promise((resolve) => setTimeout(resolve, HANDLE_DELAY));
    await upper.handleURL(url, dispatch).catch(Firebase.recordError);
  };

let lastLaunchLink: string | null = '';
let hearsPush = false;

/** For the screen that stays for the whole session; it may come up more than once. */
export const initListeners = (): AppThunk<Promise<(() => void)[]>> => async (dispatch, getState) => {
  ClerverTap.initCleverTap();
  const removeTabs = initTabListener((id) => {
    if (id !== getState().app.currentTabId) dispatch(selectTab(id));
  });
  const launchLink = await getInitialURL().catch(() => null);
  if (launchLink !== lastLaunchLink) {
    lastLaunchLink = launchLink;
    void dispatch(onDeepLink(launchLink));
  }
  const removeLinks = onURL((url) => void dispatch(onDeepLink(url)));
  if (!hearsPush) {
    hearsPush = true;
    push.on('foregroundWillDisplay', (event) => devLog('push foregroundWillDisplay', event));
    push.on('click', (event) => devLog('push click', event));
  }
  return [removeTabs, removeLinks];
};

/** The theme has no listener; start-up treats it like the others. */
export const initThemelistener = (): AppThunk<() => void> => () => () => undefined;
