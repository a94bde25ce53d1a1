import type BottomSheet from '@gorhom/bottom-sheet';
import { type RefObject, useEffect, useRef } from 'react';

import { isIOS } from '@/platform/device';

/** The layout of new heights has to settle before the sheet can be sent to one of them. */
const FRAMES = isIOS ? 6 : 3;

/**
 * Sends the sheet to the index that is asked for. Until it has left, what the sheet reports is how it adapts to the
 * new heights by itself, which must not take the place of the request.
 */
export function useSnapping(sheet: RefObject<BottomSheet | null>, index: number, points: readonly number[]) {
  const isWaiting = useRef(false);
  useEffect(() => {
    if (index < 0) return;
    isWaiting.current = true;
    let frames = FRAMES;
    let request = requestAnimationFrame(function wait() {
      if (--frames > 0) return void (request = requestAnimationFrame(wait));
      isWaiting.current = false;
      sheet.current?.snapToIndex(index);
    });
    return () => cancelAnimationFrame(request);
  }, [sheet, index, points]);
  return isWaiting;
}
