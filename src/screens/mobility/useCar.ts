import { useQuery } from '@apollo/client/react';
import { useEffect, useRef, useState } from 'react';

import { GET_CAR_QUERY } from './documents';
import { useAnsweredAt } from './useAnsweredAt';

const CONSULT_AFTER = 2000;

/** One car. What is known of it stays in view while it is read anew. */
export function useCar(vehicleId: string) {
  const read = useQuery(GET_CAR_QUERY, {
    variables: { vehicleId },
    fetchPolicy: 'cache-and-network',
    nextFetchPolicy: 'no-cache',
  });
  const { data, previousData, error, refetch } = read;
  return { car: (data ?? previousData)?.findVehicle, error, refetch, answeredAt: useAnsweredAt(read) };
}

/** One car, and the way to have one of its lists looked up anew at the source. */
export function useConsultedCar(vehicleId: string, list: 'refreshTenures' | 'refreshTheftReports') {
  const { refetch, ...known } = useCar(vehicleId);
  const [isConsulting, setIsConsulting] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const consult = () => {
    setIsConsulting(true);
    timer.current = setTimeout(() => {
      refetch({ vehicleId, [list]: true })
        .catch(() => undefined)
        .finally(() => setIsConsulting(false));
    }, CONSULT_AFTER);
  };
  return { ...known, retry: () => refetch(), consult, isConsulting };
}
