import { STATE_RESTORED, type StateRestored } from '../restored';
import { defaultFeatureFlags, type FeatureFlags } from './defaults';

export { type FeatureFlags } from './defaults';

export const FETCH_REMOTE_CONFIG_SUCCESS = 'FETCH_REMOTE_CONFIG_SUCCESS';

type Action = StateRestored | { type: typeof FETCH_REMOTE_CONFIG_SUCCESS; payload: FeatureFlags };

export default function featureFlagsReducer(state = defaultFeatureFlags, action: Action): FeatureFlags {
  switch (action.type) {
    case STATE_RESTORED:
      return { ...defaultFeatureFlags };
    case FETCH_REMOTE_CONFIG_SUCCESS:
      return { ...state, ...action.payload };
    default:
      return state;
  }
}
