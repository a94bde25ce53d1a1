import { SCREEN_TYPE } from '@/core/screens';
import { t } from '@/i18n';
import { DialogTypes, showDialog } from '@/navigation/dialogs';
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

/** Lets the user choose how to put money into the wallet. */
export function AddPrepaidSheet({ componentId, onAddPrepaid, isOverlay = false }: AddPrepaidOptions) {
  const open = ({ screen, screenOverlay }: (typeof PREPAID_OPTIONS)['SPEI' | 'OXXO']) => {
    const props = { onAddPrepaid, fromId: componentId, isOverlay };
    pushScreen(componentId, SCREEN_TYPE.LOGGED, isOverlay ? screenOverlay : screen, {}, props);
  };
  return {
    showAddPrepaidSheet: () =>
      showDialog({
        type: DialogTypes.ACTIONS_LIST,
        clossable: true,
        title: t('screens.prepaid.title'),
        buttons: [
          {
            text: t('screens.prepaid.speiDetails'),
            buttonType: 'primary',
            onPress: () => open(PREPAID_OPTIONS.SPEI),
          },
          {
            text: t('screens.prepaid.createOxxoOrder'),
            buttonType: 'secondary',
            onPress: () => open(PREPAID_OPTIONS.OXXO),
          },
        ],
      }),
  };
}
