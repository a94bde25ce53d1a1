import { createReducer } from '@reduxjs/toolkit';

import { LOG_OUT } from '../auth/actions';
import { initialState, type UserState } from '../initialState';
import { STATE_RESTORED } from '../slice';
import { updateUser, updateUserMetadata, type UserAnswer, VALIDATE_SESSION } from './actions';

const merge = (state: UserState, { payload }: { payload: UserAnswer }) =>
  ({ ...state, ...payload }) as UserState;

export default createReducer(initialState.user, (on) =>
  on
    .addCase(STATE_RESTORED, (state, { payload }) => (payload?.user as UserState | undefined) ?? state)
    .addCase(LOG_OUT, () => initialState.user)
    .addCase(VALIDATE_SESSION, merge)
    .addCase(updateUser, merge)
    .addCase(updateUserMetadata, (state, { payload }) => ({
      ...state,
      userMetadata: { ...state.userMetadata, ...payload },
    })),
);
