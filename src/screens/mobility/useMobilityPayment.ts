import { useApolloClient, useMutation } from '@apollo/client/react';
import { useEffect, useState } from 'react';

import { CHECK_TR_IN_PROGRESS_QUERY } from '@/core/store/transaction/documents';
import { STAGE_STATES } from '@/screens/COMMON/stages';

import { GET_CAR_QUERY } from './documents';
import { isSettled, type MobilityCartRecord, type PaymentRows, readRows } from './rules';

const PAUSE = 1000;

export type PaidCart = MobilityCartRecord & { stage?: string | null };

/** Follows a payment on the server until it has ended one way or the other. */
export function useMobilityPayment(opened: PaidCart, carId: string) {
  const client = useApolloClient();
  const [{ cart, rows }, setPayment] = useState<{ cart: PaidCart; rows: PaymentRows }>(() => ({
    cart: opened,
    rows: readRows(opened) ?? { charge: STAGE_STATES.LOADING },
  }));
  const [check] = useMutation(CHECK_TR_IN_PROGRESS_QUERY, { fetchPolicy: 'no-cache' });
  const { id } = opened;

  useEffect(() => {
    let next: ReturnType<typeof setTimeout> | undefined;
    let isGone = false;
    const look = async () => {
      const answer = await check({ variables: { orderId: id } }).catch(() => undefined);
      if (isGone) return;
      const found = answer?.data?.checkCartProgress as PaidCart | null | undefined;
      const read = found && readRows(found);
      if (found) setPayment((before) => ({ cart: found, rows: read ?? before.rows }));
      if (!read || !isSettled(read)) next = setTimeout(() => void look(), PAUSE);
    };
    void look();
    return () => {
      isGone = true;
      clearTimeout(next);
    };
  }, [check, id]);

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
