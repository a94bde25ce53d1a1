import { useCallback, useEffect, useRef, useState } from 'react';

import { GET_PARKING_QUERY } from '@/core/documents/parking';
import { type Establishment } from '@/core/scanner';
import { getGraphQLClient, useAppSelector } from '@/core/store';
import { APP_STATES } from '@/core/store/app/constants';

import { endDoubt, searchParkings } from './searchParkings';

const INTERVAL = 600_000;

async function readParking(parkingId: string) {
  const query = { query: GET_PARKING_QUERY, variables: { parkingId } } as const;
  const client = getGraphQLClient();
  // Only the server knows whether the parking has gone offline; what was read before is better than nothing.
  const { data } = await client
    .query({ ...query, fetchPolicy: 'network-only', context: { skipQueue: true } })
    .catch(() => client.query({ ...query, fetchPolicy: 'cache-only' }));
  return data?.parking;
}

/** The parking the user is in. It is read again from time to time, but not while the app is away or paying. */
export function useCurrentParking() {
  const [establishment, setShown] = useState<Establishment>({});
  const current = useRef<Establishment>({});
  const setEstablishment = useCallback((parking: Establishment) => {
    current.current = parking;
    setShown(parking);
  }, []);
  const getEstablishment = () => current.current;

  const refreshParking = useCallback(
    async (id: string) => {
      const parking = await readParking(id).catch(() => null);
      // The user may have chosen another one meanwhile.
      if (current.current.id !== id) return;
      if (parking?.id) {
        const { confirmed, mayHaveLeft } = current.current;
        setEstablishment({ ...parking, confirmed, mayHaveLeft });
      }
      if (!current.current.mayHaveLeft) return;
      const { parkings } = await searchParkings({ mayHaveLeft: true, limit: 1 });
      setEstablishment(endDoubt(current.current, parkings));
    },
    [setEstablishment],
  );
  const isIdle = useAppSelector(
    ({ app, transaction }) => app.state === APP_STATES.ACTIVE && !transaction.paymentInProgress,
  );
  const { id } = establishment;
  useEffect(() => {
    if (!id || !isIdle) return;
    const timer = setInterval(() => void refreshParking(id), INTERVAL);
    return () => clearInterval(timer);
  }, [id, isIdle, refreshParking]);

  return { establishment, getEstablishment, setEstablishment, refreshParking };
}
