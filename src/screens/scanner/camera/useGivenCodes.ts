import { useCallback, useEffect, useRef } from 'react';

import { onGivenCodes, type ReadCode } from '@/platform/camera';

/** For how long codes are passed to the reader if they don't become a scan. */
const REPEAT_FOR = 5000;
const REPEAT_EVERY = 70;

/**
 * Passes codes that were typed, or found in a picture, to the reader again and again, as a camera does. It stops
 * once they have become a scan, or the camera is paused.
 */
export function useGivenCodes(readCodes: (codes: ReadCode[]) => boolean, isRunning: boolean) {
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  const repeat = useCallback(
    (codes: ReadCode[]) => {
      clearInterval(timer.current);
      const end = performance.now() + REPEAT_FOR;
      timer.current = setInterval(() => {
        if (readCodes(codes) || performance.now() > end) clearInterval(timer.current);
      }, REPEAT_EVERY);
    },
    [readCodes],
  );
  useEffect(() => {
    if (!isRunning) return;
    const stop = onGivenCodes(repeat);
    return () => {
      stop();
      clearInterval(timer.current);
    };
  }, [isRunning, repeat]);
  return repeat;
}
