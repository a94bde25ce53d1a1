import { createReducer } from '@reduxjs/toolkit';

import { type GrowthState, initialState } from '../initialState';
import { set, STATE_RESTORED } from '../slice';
import { setPimpMyWallet } from './actions';

export default createReducer(initialState.growth, (on) =>
  on
    .addCase(STATE_RESTORED, () => ({ ...initialState.growth }))
    .addCase(setPimpMyWallet, set<GrowthState>()('pimpMyWallet')),
);
