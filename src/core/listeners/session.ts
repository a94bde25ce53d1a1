import { requestStoreReview } from '@/platform/storeReview';

import { type AppThunk, resetGraphQLClient } from '../store';
import { APP_REVIEW_CALLED, CHANGE_APP_REGION, UPDATE_BACK_ENVIRONMENT } from '../store/app/actions';
import { type BackEnvironment } from '../store/app/constants';
import { RESET_VALIDATE_SESSION } from '../store/auth/actions';
import { getRemoteFlags } from '../store/featureFlags/remote';
import { Firebase } from '../telemetry/firebase';
import { upper } from '../upper';

/** The session counts as not validated, and the screen that validates it is the root. */
export const resetValidateSession = (): AppThunk => (dispatch) => {
  dispatch(RESET_VALIDATE_SESSION());
  void dispatch(upper.startValidateSessionNavigation());
};

/** The server gives new tokens for another region; nothing read in the old one holds there. */
export const changeAppRegion =
  (payload: { region: string; token: string; tokenLong: string }): AppThunk =>
  (dispatch) => {
    dispatch(CHANGE_APP_REGION(payload));
    void dispatch(upper.startValidateSessionNavigation());
    void resetGraphQLClient();
  };

export const changeEnvironment =
  (environment: BackEnvironment, logOut = true): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(UPDATE_BACK_ENVIRONMENT(environment));
    void dispatch(getRemoteFlags());
    if (logOut) await dispatch(upper.logOut());
  };

/** Once in the life of the app, where the store offers it. */
export const requestInAppReview = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { InAppReviewAvailable: available, InAppReviewCalled: called } = getState().app;
  Firebase.recordBreadcrumb('request store review alert', { available, called });
  if (!available) throw new Error('notSupported');
  if (called) throw new Error('alreadyCalled');
  Firebase.recordBreadcrumb('request store review alert show alert');
  dispatch(APP_REVIEW_CALLED());
  try {
    return await requestStoreReview();
  } catch (error) {
    const message = error instanceof Error ? error.message : String(error);
    Firebase.recordBreadcrumb('request store review alert show alert failed', { message });
    throw error;
  }
};
