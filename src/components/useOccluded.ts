import { type RefObject, useEffect } from 'react';

import { UXcam } from '@/core/telemetry/uxCam';

/** Hides what `view` holds from session recordings while it is shown. */
export function useOccluded(view: RefObject<unknown> | undefined, occluded: boolean) {
  useEffect(() => {
    if (occluded && view?.current) UXcam.occludeSensitiveView(view.current);
  }, [occluded, view]);
}
