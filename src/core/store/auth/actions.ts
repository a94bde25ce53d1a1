import { createAction } from '@reduxjs/toolkit';

import { type AccountDeletionProcess, type AuthState, type SocialLogin } from '../initialState';

export interface LoginResult {
  userId: string;
  token: string;
  tokenLong: string;
  role?: string;
  sessionId?: string | null;
  accountDeletionProcess?: AccountDeletionProcess | null;
}

export const LOG_IN = createAction<LoginResult>('LOG_IN');
export const LOG_OUT = createAction('LOG_OUT');
export const renewToken = createAction<string>('RENEW_TOKEN');
export const updatePhone = createAction<Partial<LoginResult>>('UPDATE_PHONE');
export const SOCIAL_LOGIN_IN_PROGRESS = createAction<SocialLogin>('SOCIAL_LOGIN_IN_PROGRESS');
export const clearSocialLogin = createAction('CLEAR_SOCIAL_LOGIN');
export const SOCIAL_LOGIN_COMPLETED = createAction('SOCIAL_LOGIN_COMPLETED');
export const setMigrationToken =
  createAction<Pick<AuthState, 'token' | 'tokenLong' | 'userId'>>('MIGRATION_SET_TOKEN');
export const RESET_VALIDATE_SESSION = createAction('RESET_VALIDATE_SESSION');

/** The server's refusal to sign out, to close other sessions or to delete an account while a cart is open. */
export const USER_HAS_ACTIVE_TRANSACTION = 'USER_HAS_ACTIVE_TRANSACTION';
