import { useEffect, useEffectEvent } from 'react';

/** Calls back when `isDue` becomes true, and at once if it is true from the start. */
export function useWhen(isDue: boolean, callback: () => unknown) {
  const onDue = useEffectEvent(callback);
  useEffect(() => {
    if (isDue) onDue();
  }, [isDue]);
}
