import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';

import { askProgress, useFollowedOrder } from '@/core/cart/followOrder';
import { refreshWallet } from '@/core/cart/refreshWallet';
import { STAGE_STATES } from '@/screens/COMMON/stages';

import { GET_CAR_QUERY } from './documents';
import { isSettled, type MobilityCartRecord, type PaymentRows, readRows } from './rules';

export type PaidCart = MobilityCartRecord & { stage?: string | null };

/** Follows a payment on the server until it has ended one way or the other. */
export function useMobilityPayment(opened: PaidCart, carId: string, cardId?: string | null) {
  const client = useApolloClient();
  const [{ cart, rows }, setPayment] = useState<{ cart: PaidCart; rows: PaymentRows }>(() => ({
    cart: opened,
    rows: readRows(opened) ?? { charge: STAGE_STATES.LOADING },
  }));
  useFollowedOrder(opened.id, askProgress(opened.id, cardId), (answer) => {
    const found = answer as PaidCart;
    const read = readRows(found);
    setPayment((before) => ({ cart: found, rows: read ?? before.rows }));
    if (!read || !isSettled(read)) return true;
    refreshWallet();
    return false;
  });

  // The lists beneath must not offer again what has been paid or is on its way.
  useEffect(
    () => () => {
      const variables = { vehicleId: carId };
      client.query({ query: GET_CAR_QUERY, variables, fetchPolicy: 'network-only' }).catch(() => undefined);
    },
    [client, carId],
  );
  return { cart, rows };
}
