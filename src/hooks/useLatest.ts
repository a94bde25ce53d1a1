import { useLayoutEffect, useRef } from 'react';

/** For code that runs after an `await` or in a callback, where the values of its render may be stale. */
export function useLatest<T>(value: T) {
  const latest = useRef(value);
  useLayoutEffect(() => void (latest.current = value));
  return latest;
}
