import { sayItIsOff } from '@/core/dialogs';
import { SCREEN_TYPE } from '@/core/screens';
import { getStateStore } from '@/core/store';
import { pushScreen } from '@/navigation/pushScreen';
import { themes } from '@/theme';

import { PREPAID_OPTIONS } from './prepaidOptions';

export interface Opener {
  componentId: string;
  isOverlay?: boolean;
  onAddPrepaid?: () => unknown;
}

const OFF = 'payments.prepaid.recharges.options.speiRarivIrizozuro';

/** A business account pays from its wallet only, and this is how it fills it. */
export function rechargeByTransfer({ componentId, isOverlay = false, onAddPrepaid }: Opener) {
  const { remoteConfigFeatureFlags, app } = getStateStore().getState();
  if (!remoteConfigFeatureFlags.payments.prepaid.recharges.options.spei) return sayItIsOff(OFF);
  const { screen, screenOverlay } = PREPAID_OPTIONS.SPEI;
  const layout = { componentBackgroundColor: String(themes[app.theme].common.screen.backgroundColor) };
  pushScreen(
    componentId,
    SCREEN_TYPE.LOGGED,
    isOverlay ? screenOverlay : screen,
    isOverlay ? { layout } : {},
    { onAddPrepaid, fromId: componentId, isOverlay },
  );
}
