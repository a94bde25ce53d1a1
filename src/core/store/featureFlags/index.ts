import { createAction, createReducer } from '@reduxjs/toolkit';

import { STATE_RESTORED } from '../slice';
import { defaultFeatureFlags, type FeatureFlags } from './defaults';

export { type FeatureFlags } from './defaults';

export const FETCH_REMOTE_CONFIG_SUCCESS = createAction<FeatureFlags>('FETCH_REMOTE_CONFIG_SUCCESS');

export default createReducer(defaultFeatureFlags, (on) =>
  on
    .addCase(STATE_RESTORED, () => ({ ...defaultFeatureFlags }))
    .addCase(FETCH_REMOTE_CONFIG_SUCCESS, (state, { payload }) => Object.assign(state, payload)),
);
