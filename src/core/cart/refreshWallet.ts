import { GET_WALLET_QUERY } from '../documents/payments';
import { SCREENS_CONSTANTS } from '../screens';
import { getGraphQLClient } from '../store';
import { outdatePrices } from './freshPrice';
import { navigation } from '@/platform/navigation';

/** Money has moved, or there was less than known: whoever shows the balance gets the new one. Nobody waits for it. */
export function refreshWallet(fromId: string = SCREENS_CONSTANTS.LOGGED.PAYMENTS) {
  outdatePrices();
  navigation.updateProps(fromId || SCREENS_CONSTANTS.LOGGED.PAYMENTS, { doRefresh: true });
  getGraphQLClient()
    .query({ query: GET_WALLET_QUERY, fetchPolicy: 'network-only' })
    .catch(() => undefined);
}
