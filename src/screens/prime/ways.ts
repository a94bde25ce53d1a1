import { openWhatsAppZuvel } from '@/core/facade';
import { SCREEN_TYPE, SCREENS_CONSTANTS, type ScreenId, TABS_STACKS } from '@/core/screens';
import { t } from '@/i18n';
import { pushScreen } from '@/navigation/pushScreen';
import { openTab } from '@/navigation/tabs';
import { config } from '@/platform/config';
import { navigation } from '@/platform/navigation';

const { ACCOUNT, SCANNER } = TABS_STACKS;

/** Opens the chat in which the business plan is hired. */
export const askSales = () =>
  openWhatsAppZuvel(t('screens.primeHire.infoPlanBusiness'), config.BUSINESS_SALES_PHONE);

/** Opens a Prime screen on the account tab, whichever tab the user is on. */
export function openOnAccount(screen: ScreenId, props: object = {}) {
  openTab(ACCOUNT);
  pushScreen(ACCOUNT, SCREEN_TYPE.LOGGED, screen, {}, { fromId: ACCOUNT, ...props });
}

/** Goes back past all Prime screens to where the user came from: a screen, a tab's first one, or the scanner. */
export function leavePrime(componentId: string, fromId?: string) {
  // Who has gone on already, while a payment took its time, stays where they are.
  if (!navigation.stackOf(componentId)) return;
  if (fromId === SCREENS_CONSTANTS.LOGGED.SCANNER) {
    openTab(SCANNER);
    void navigation.popToRoot(componentId);
  } else if (Object.values<string | undefined>(TABS_STACKS).includes(fromId))
    void navigation.popToRoot(componentId);
  else if (fromId) void navigation.popTo(fromId);
  // Where none of this took the screen away, the one below it is the way out.
  void navigation.pop(componentId);
}
