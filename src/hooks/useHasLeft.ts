import { useEffect, useRef } from 'react';

/** Whether the component was unmounted, for responses that arrive after that. */
export function useHasLeft() {
  const hasLeft = useRef(false);
  useEffect(() => {
    hasLeft.current = false;
    return () => void (hasLeft.current = true);
  }, []);
  return hasLeft;
}
