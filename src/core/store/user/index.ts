import { LOG_OUT } from '../auth/actions';
import { initialState, type UserState } from '../initialState';
import { createSliceReducer, STATE_RESTORED, type StateRestored } from '../slice';
import { UPDATE_USER, UPDATE_USER_METADATA, VALIDATE_SESSION } from './actions';

const merge = (state: UserState, payload: Partial<UserState>): UserState => ({ ...state, ...payload });

export default createSliceReducer(initialState.user, {
  [STATE_RESTORED]: (state, payload: StateRestored) => (payload?.user as UserState | undefined) ?? state,
  [LOG_OUT]: () => initialState.user,
  [VALIDATE_SESSION]: merge,
  [UPDATE_USER]: merge,
  [UPDATE_USER_METADATA]: (state, payload: Record<string, unknown>) => ({
    ...state,
    userMetadata: { ...state.userMetadata, ...payload },
  }),
});
