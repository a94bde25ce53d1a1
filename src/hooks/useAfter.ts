import { useEffect, useEffectEvent } from 'react';

import { startWait } from '@/platform/startWait';

/** Calls back once `isDue` has been true for `delay` ms. */
export function useAfter(delay: number, isDue: boolean, callback: () => void) {
  const onOver = useEffectEvent(callback);
  useEffect(() => {
    if (isDue) return startWait(() => onOver(), delay);
  }, [delay, isDue]);
}
