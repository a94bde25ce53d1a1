import { initialState } from '../initialState';
import { createSliceReducer, STATE_RESTORED } from '../slice';
import { SET_PIMP_MY_WALLET } from './actions';

export default createSliceReducer(initialState.growth, {
  [STATE_RESTORED]: () => ({ ...initialState.growth }),
  [SET_PIMP_MY_WALLET]: (state, pimpMyWallet: boolean) => ({ ...state, pimpMyWallet }),
});
