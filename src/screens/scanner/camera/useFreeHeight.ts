import { useState } from 'react';

import { SCREEN_HEIGHT, useInsets } from '@/core/device';
import { navigation } from '@/platform/navigation';

import { DEFAULT_HAS_HEADER } from '../sheet/layout';

/** How much of the camera is in sight between the header and a sheet of this height. */
export function useFreeHeight(sheetHeight: number) {
  const { top } = useInsets();
  const [{ bottomTabsHeight }] = useState(() => navigation.constants());
  return SCREEN_HEIGHT - bottomTabsHeight - top - DEFAULT_HAS_HEADER - sheetHeight;
}

/** In less room than this the frame stands beside the torch, which has the corner above the sheet. */
export const BESIDE_TORCH = 300;
/** In less, the instruction gives way to the field for a code. */
export const FOR_BOTH = 220;
/** In less, the instruction stands beside the torch too. */
export const SIGN_BESIDE_TORCH = 160;
/** In less than this the torch is a small one, and leaves no room for the field. */
export const TIGHT = 136;
/** And in less than this the sheet would lie on whatever stands in the camera's picture. */
export const FOR_ANY = 56;
