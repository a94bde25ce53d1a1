import { type AccountDeletionProcess, type AuthState, type SocialLogin } from '../initialState';

export const LOG_IN = 'LOG_IN';
export const LOG_OUT = 'LOG_OUT';
export const RENEW_TOKEN = 'RENEW_TOKEN';
export const UPDATE_PHONE = 'UPDATE_PHONE';
export const SOCIAL_LOGIN_IN_PROGRESS = 'SOCIAL_LOGIN_IN_PROGRESS';
export const CLEAR_SOCIAL_LOGIN = 'CLEAR_SOCIAL_LOGIN';
export const SOCIAL_LOGIN_COMPLETED = 'SOCIAL_LOGIN_COMPLETED';
export const MIGRATION_SET_TOKEN = 'MIGRATION_SET_TOKEN';
export const RESET_VALIDATE_SESSION = 'RESET_VALIDATE_SESSION';

/** The server's refusal to sign out, to close other sessions or to delete an account while a cart is open. */
export const USER_HAS_ACTIVE_TRANSACTION = 'USER_HAS_ACTIVE_TRANSACTION';

/** What every kind of sign-in ends in. */
export interface LoginResult {
  userId: string;
  token: string;
  tokenLong: string;
  role?: string;
  sessionId?: string | null;
  accountDeletionProcess?: AccountDeletionProcess | null;
}

export const renewToken = (token: string) => ({ type: RENEW_TOKEN, payload: token });
export const updatePhone = (payload: Partial<LoginResult>) => ({ type: UPDATE_PHONE, payload });
export const clearSocialLogin = () => ({ type: CLEAR_SOCIAL_LOGIN });
export const setMigrationToken = (payload: Pick<AuthState, 'token' | 'tokenLong' | 'userId'>) => ({
  type: MIGRATION_SET_TOKEN,
  payload,
});
export type { SocialLogin };
