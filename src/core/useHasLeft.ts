import { useEffect, useRef } from 'react';

/** For what comes back from the server after its screen was left. */
export function useHasLeft() {
  const hasLeft = useRef(false);
  useEffect(() => {
    hasLeft.current = false;
    return () => void (hasLeft.current = true);
  }, []);
  return hasLeft;
}
