import { type RootState } from './initialState';

/** Dispatched once, at start-up, with what the last run stored; without a payload at a first start. */
export const STATE_RESTORED = 'STATE_RESTORED';
export interface StateRestored {
  type: typeof STATE_RESTORED;
  payload?: Partial<RootState>;
}
