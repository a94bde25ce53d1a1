import { CHANGE_APP_REGION } from '../app/actions';
import { type AuthState, initialState, type SocialLogin } from '../initialState';
import { createSliceReducer, now, STATE_RESTORED, type StateRestored } from '../slice';
import { VALIDATE_SESSION } from '../user/actions';
import * as actions from './actions';

const initial = initialState.auth;

const merge = (state: AuthState, payload: Partial<AuthState>): AuthState => ({ ...state, ...payload });

export default createSliceReducer(initial, {
  [STATE_RESTORED]: (state, payload: StateRestored) => ({
    ...state,
    ...(payload?.auth?.userId && payload.auth),
    sessionValidated: false,
  }),
  [actions.LOG_IN]: (state, payload: actions.LoginResult) => ({
    ...state,
    ...payload,
    role: payload.role ?? state.role,
    isLogged: true,
  }),
  [actions.LOG_OUT]: ({ role }) => ({ ...initial, role }),
  [actions.RENEW_TOKEN]: (state, token: string) => ({ ...state, token }),
  [actions.UPDATE_PHONE]: merge,
  [actions.SOCIAL_LOGIN_IN_PROGRESS]: (state, payload: SocialLogin) => ({
    ...state,
    tempSocialLogin: payload,
  }),
  [actions.CLEAR_SOCIAL_LOGIN]: (state) => ({ ...state, tempSocialLogin: initial.tempSocialLogin }),
  [actions.SOCIAL_LOGIN_COMPLETED]: (state) => {
    const { newUser, role, ...login } = state.tempSocialLogin;
    return {
      ...state,
      ...login,
      role: role || state.role,
      isLogged: true,
      tempSocialLogin: initial.tempSocialLogin,
    };
  },
  [actions.MIGRATION_SET_TOKEN]: (state, payload: Partial<AuthState>) => ({
    ...state,
    ...payload,
    sessionValidated: true,
    oldAppLogin: initial.oldAppLogin,
    lastSessionValidated: now(),
  }),
  [actions.RESET_VALIDATE_SESSION]: (state) => ({ ...state, sessionValidated: false }),
  [VALIDATE_SESSION]: (state) => ({ ...state, sessionValidated: true, lastSessionValidated: now() }),
  [CHANGE_APP_REGION]: (state, { token, tokenLong }: Pick<AuthState, 'token' | 'tokenLong'>) => ({
    ...state,
    sessionValidated: false,
    token,
    tokenLong,
  }),
});
