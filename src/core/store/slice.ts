import { createAction } from '@reduxjs/toolkit';
import dayjs from 'dayjs';
import { setAutoFreeze } from 'immer';

import { type RootState } from './initialState';

// What is changed in place is named by a check of the store's; a frozen record would only say that it is one.
setAutoFreeze(false);

export type StoredState = { [Slice in keyof RootState]?: Partial<RootState[Slice]> };

/** Dispatched once, at start-up, with what the last run stored; without a payload at a first start. */
export const STATE_RESTORED = createAction<StoredState | undefined>('STATE_RESTORED');

/** For an action whose payload is one field of its slice. */
export const set =
  <State>() =>
  <Field extends keyof State>(field: Field) =>
  (state: State, { payload }: { payload: State[Field] }): State => ({ ...state, [field]: payload });

/** Local time with seconds and the offset from UTC. */
export const now = () => dayjs().format();
