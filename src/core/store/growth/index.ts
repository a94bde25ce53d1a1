import { createReducer } from '@reduxjs/toolkit';

import { type GrowthState, initialState } from '../initialState';
import { set, STATE_RESTORED } from '../slice';
import { SET_PIMP_MY_WALLET } from './actions';

export default createReducer(initialState.growth, (on) =>
  on
    .addCase(STATE_RESTORED, () => ({ ...initialState.growth }))
    .addCase(SET_PIMP_MY_WALLET, set<GrowthState>()('pimpMyWallet')),
);
