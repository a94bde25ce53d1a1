import { type UnknownAction } from '@reduxjs/toolkit';
import dayjs from 'dayjs';

import { type RootState } from './initialState';

/** Dispatched once, at start-up, with what the last run stored; without a payload at a first start. */
export const STATE_RESTORED = 'STATE_RESTORED';
export type StoredState = { [Slice in keyof RootState]?: Partial<RootState[Slice]> };
export type StateRestored = StoredState | undefined;

/** A slice as a table: what each action makes of it. Every entry builds new records and changes none in place. */
export const createSliceReducer =
  <State>(
    initial: State,
    // Each entry names the payload of its own action.
    // eslint-disable-next-line @typescript-eslint/no-explicit-any
    changes: Record<string, (state: State, payload: any, action: any) => State>,
  ) =>
  (state: State | undefined = initial, action: UnknownAction): State =>
    changes[action.type]?.(state, action.payload, action) ?? state;

/** Local time with seconds and the offset from UTC. */
export const now = () => dayjs().format();
