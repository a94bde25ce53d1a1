import { type SheetStateProps } from '@/core/scanner';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { pushScreen } from '@/navigation/pushScreen';
import { navigation } from '@/platform/navigation';

export const TABS = { PAYMENTS: 3, ACCOUNT: 4 } as const;

export const openTab = (componentId: string, currentTabIndex: number) =>
  navigation.mergeOptions(componentId, { bottomTabs: { currentTabIndex } });

/** What the tiles do wherever the sheet shows them. */
export const getActionPresses = ({
  componentId,
  setNewState,
  activeDeepLinkValet,
  showModalQuillet,
}: Pick<SheetStateProps, 'componentId' | 'setNewState' | 'activeDeepLinkValet' | 'showModalQuillet'>) => ({
  VALET: () => (activeDeepLinkValet ? showModalQuillet() : setNewState({ state: 'SCAN_VALET_PARKING' })),
  COUPONS: () => pushScreen(componentId, SCREEN_TYPE.LOGGED, SCREENS_CONSTANTS.LOGGED.DISCOUNTS),
  CARDS: () => openTab(componentId, TABS.PAYMENTS),
  PREPAID: () => openTab(componentId, TABS.PAYMENTS),
});
