import { SCREEN_TYPE } from '@/core/screens';
import { pushScreen } from '@/navigation/pushScreen';

import { PREPAID_OPTIONS } from './prepaidOptions';

export const PREPAID_SHEET_TYPE = { SAFE: 'SAFE' } as const;

interface AddPrepaidOptions {
  componentId: string;
  type: keyof typeof PREPAID_SHEET_TYPE;
  /** Handed on to the chosen screen. */
  onAddPrepaid?: () => unknown;
  isOverlay?: boolean;
}

/** Lets the user put money into the wallet. */
export const AddPrepaidSheet = ({ componentId, onAddPrepaid, isOverlay = false }: AddPrepaidOptions) => ({
  showAddPrepaidSheet: () => {
    const { screen, screenOverlay } = PREPAID_OPTIONS.SPEI;
    const props = { onAddPrepaid, fromId: componentId, isOverlay };
    pushScreen(componentId, SCREEN_TYPE.LOGGED, isOverlay ? screenOverlay : screen, {}, props);
  },
});
