import { type UserState } from '../initialState';

export const VALIDATE_SESSION = 'VALIDATE_SESSION';
export const UPDATE_USER = 'UPDATE_USER';
export const UPDATE_USER_METADATA = 'UPDATE_USER_METADATA';

type FreeForm = 'identities' | 'userMetadata' | 'defaultPaymentMethod' | 'flags';

/** A user record as an answer has it: its free-form fields have no type there. */
export type UserAnswer = Partial<Omit<UserState, FreeForm>> & { [Field in FreeForm]?: unknown };

export const updateUser = (payload: UserAnswer) => ({ type: UPDATE_USER, payload });
export const updateUserMetadata = (payload: Record<string, unknown>) => ({
  type: UPDATE_USER_METADATA,
  payload,
});
