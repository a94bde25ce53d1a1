import { useLayoutEffect, useRef } from 'react';

/** For what goes on after an answer has come: by then the values of the drawing that asked are old. */
export function useLatest<T>(value: T) {
  const latest = useRef(value);
  useLayoutEffect(() => void (latest.current = value));
  return latest;
}
