import { type Locale } from '@/platform/locale';

import { type Region } from '../../constants/regions';
import { type TabStack } from '../../screens';
import { upper } from '../../upper';
import { type AppThunk } from '..';
import { type AppState } from '../initialState';
import { type CameraLens, CAMERA_LENSES_OPTIONS, type CameraLensOption } from './constants';

export const UPDATE_BACK_ENVIRONMENT = 'UPDATE_BACK_ENVIRONMENT';
export const DISABLE_SHEET_REGION_ANIMATION = 'DISABLE_SHEET_REGION_ANIMATION';
export const SET_USER_LOGIN = 'SET_USER_LOGIN';
export const CLEAR_USER_LOGIN = 'CLEAR_USER_LOGIN';
export const SET_CURRENT_TAB = 'SET_CURRENT_TAB';
export const APP_STATE_CHANGED = 'APP_STATE_CHANGED';
export const NETWORK_STATE_CHANGED = 'NETWORK_STATE_CHANGED';
export const APP_THEME_CHANGED = 'APP_THEME_CHANGED';
export const APP_LOCALE_CHANGED = 'APP_LOCALE_CHANGED';
export const APP_REVIEW_CALLED = 'APP_REVIEW_CALLED';
export const UPDATE_ONESIGNAL_ID = 'UPDATE_ONESIGNAL_ID';
export const UPDATE_PERMISSIONS = 'UPDATE_PERMISSIONS';
export const UPDATE_CAMERA_PERMISSION = 'UPDATE_CAMERA_PERMISSION';
export const UPDATE_LOCATION_PERMISSION = 'UPDATE_LOCATION_PERMISSION';
export const UPDATE_NOTIFICATION_PERMISSION = 'UPDATE_NOTIFICATION_PERMISSION';
export const CHANGE_APP_REGION = 'CHANGE_APP_REGION';
export const CHANGE_APP_REGION_GUEST = 'CHANGE_APP_REGION_GUEST';
export const CHANGE_APP_ICON = 'CHANGE_APP_ICON';
export const UPDATE_LOCATION = 'UPDATE_LOCATION';
export const SET_PERMISSIONS_FLOW = 'SET_PERMISSIONS_FLOW';
export const DISSMISS_MIGRATION_MODAL = 'DISSMISS_MIGRATION_MODAL';
export const SET_HANDELING_DEEP_LINK = 'SET_HANDELING_DEEP_LINK';
export const UPDATE_FIRST_INTERACTION_DC = 'UPDATE_FIRST_INTERACTION_DC';
export const SET_RATE_STORE_LAST_TIME_SHOWED = 'SET_RATE_STORE_LAST_TIME_SHOWED';
export const SCANNING_TICKET = 'SCANNING_TICKET';
export const SET_CAMERA_LENSE_OPTIONS_ENABLED = 'SET_CAMERA_LENSE_OPTIONS_ENABLED';
export const SET_CAMERA_LENSE_OPTIONS = 'SET_CAMERA_LENSE_OPTIONS';
export const SET_CAMERA_LENSE_TO_USE = 'SET_CAMERA_LENSE_TO_USE';

export const changeAppLocale =
  (locale: Locale): AppThunk =>
  (dispatch, getState) => {
    dispatch({ type: APP_LOCALE_CHANGED, payload: locale });
    if (getState().auth.sessionValidated) upper.updateTabsTitles();
  };

export const dissmissMigrationModal = () => ({ type: DISSMISS_MIGRATION_MODAL });
export const selectTab = (id: TabStack) => ({ type: SET_CURRENT_TAB, payload: id });
export const disableSheetRegionAnimation = () => ({ type: DISABLE_SHEET_REGION_ANIMATION });
export const changeAppRegionGuest = (region: Pick<Region, 'code' | 'twoCode'>) => ({
  type: CHANGE_APP_REGION_GUEST,
  payload: region,
});
/** `setDate` stamps the moment at which the code was sent. */
export const setLogin = (payload: Partial<Omit<AppState['login'], 'date'>>, setDate = true) => ({
  type: SET_USER_LOGIN,
  payload,
  setDate,
});
export const clearLogin = () => ({ type: CLEAR_USER_LOGIN });
export const setPermissionsFlow = () => ({ type: SET_PERMISSIONS_FLOW });
export const setRateStoreLastTimeShowed = () => ({ type: SET_RATE_STORE_LAST_TIME_SHOWED });
export const setCameraLenseOptionsEnabled = (enabled = false) => ({
  type: SET_CAMERA_LENSE_OPTIONS_ENABLED,
  payload: enabled,
});
export const setCameraLensesOptions = (options: CameraLens[] = []) => ({
  type: SET_CAMERA_LENSE_OPTIONS,
  payload: options,
});
export const setCameraLenseToUse = (lens: CameraLensOption = CAMERA_LENSES_OPTIONS.SMART) => ({
  type: SET_CAMERA_LENSE_TO_USE,
  payload: lens,
});
export const setScanningTicket = ({ scanning, type }: AppState['scanningTicket']) => ({
  type: SCANNING_TICKET,
  payload: { scanning, type },
});
