import { CHANGE_APP_REGION } from '../app/actions';
import { LOG_OUT } from '../auth/actions';
import { type AwaitedPlan, initialState, type PaymentsState } from '../initialState';
import { createSliceReducer, STATE_RESTORED, type StateRestored } from '../slice';
import * as actions from './actions';

const initial = initialState.payments;
const changed = (plan: AwaitedPlan | undefined, part: Partial<AwaitedPlan>) => plan && { ...plan, ...part };

export default createSliceReducer(initial, {
  [STATE_RESTORED]: (state, payload: StateRestored) => ({
    ...state,
    ...payload?.payments,
    awaitedPlan: changed(payload?.payments?.awaitedPlan, { isOnScreen: false }),
    checkPrimeSubscription: true,
    applePaySupported: false,
  }),
  [CHANGE_APP_REGION]: () => initial,
  // The reference pays into the wallet of the user who asked for it.
  [LOG_OUT]: (state) => ({
    ...state,
    lastOxxoOrder: initial.lastOxxoOrder,
    awaitedPlan: undefined,
  }),
  [actions.TOGGLE_WALLET]: (state, walletActive: boolean) => ({ ...state, walletActive }),
  [actions.SET_LAST_OXXO_ORDER]: (state, lastOxxoOrder: PaymentsState['lastOxxoOrder']) => ({
    ...state,
    lastOxxoOrder,
  }),
  [actions.SET_AUTOMATIC_RECHARGE_SCREEN_SHOWED]: (state) => ({
    ...state,
    automaticRechargeScreenShowed: true,
  }),
  [actions.SET_CHECK_PRIME_SUBSCRIPTION]: (state, checkPrimeSubscription: boolean) => ({
    ...state,
    checkPrimeSubscription,
  }),
  [actions.AWAIT_PLAN]: (state, awaitedPlan?: AwaitedPlan) => ({ ...state, awaitedPlan }),
  [actions.CHANGE_AWAITED_PLAN]: (state, part: Partial<AwaitedPlan>) => ({
    ...state,
    awaitedPlan: changed(state.awaitedPlan, part),
  }),
  [actions.SET_APPLE_PAY_SUPPORT]: (state, applePaySupported: boolean) => ({ ...state, applePaySupported }),
});
