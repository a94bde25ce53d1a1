import { useEffect, useEffectEvent } from 'react';

import { TAB_ORDER, TABS_STACKS } from '@/core/screens';
import { navigation, useBack, useInView } from '@/platform/navigation';

import { isCameraEnabled } from '../camera/cameraRules';
import { entryOf } from './states';
import { type BackProps, losesNothing } from './wayBack';

/**
 * The system's back does what the buttons in sight do; only from the lowest sheet it leaves the screen. Who presses the
 * scanner's own tab wants the camera: what covers it goes the same way, and an open ticket stays as its card.
 */
export function useSheetBack(sheet: BackProps) {
  const { componentId, sheetState, transaction } = sheet;
  const { back } = entryOf(sheetState.state);
  useBack(() => back(sheet));

  const isInView = useInView(componentId);
  const uncover = useEffectEvent(() => {
    if (isInView && losesNothing(back) && !isCameraEnabled(sheetState, transaction)) back(sheet);
  });
  useEffect(
    () =>
      navigation.on('tabPressed', ({ tabIndex }) => TAB_ORDER[tabIndex] === TABS_STACKS.SCANNER && uncover()),
    [],
  );
}
