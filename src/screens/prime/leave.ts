import { SCREENS_CONSTANTS, TABS_STACKS } from '@/core/screens';
import { BOTTOM_TABS_LAYOUT } from '@/navigation/registry';
import { navigation } from '@/platform/navigation';

const SCANNER_TAB = 2;

/** Goes back past all Prime screens to where the user came from: a screen, a tab's first one, or the scanner. */
export function leavePrime(componentId: string, fromId?: string) {
  if (fromId === SCREENS_CONSTANTS.LOGGED.SCANNER) {
    navigation.mergeOptions(BOTTOM_TABS_LAYOUT, { bottomTabs: { currentTabIndex: SCANNER_TAB } });
    void navigation.popToRoot(componentId);
  } else if (Object.values<string | undefined>(TABS_STACKS).includes(fromId))
    void navigation.popToRoot(componentId);
  else if (fromId) void navigation.popTo(fromId);
  // Where none of this took the screen away, the one below it is the way out.
  void navigation.pop(componentId);
}
