import {
  type ScreenId,
  type ScreenRegistryEntry,
  type SCREENS_CONSTANTS,
  type ScreenType,
  type WrappedScreenProps,
} from '@/core/screens';

import { accountScreens } from './account/registry';
import { guestScreens, loggedGuestScreens } from './auth/registry';
import { commonScreens } from './COMMON/registry';
import { discountsScreens } from './discounts/registry';
import { historyScreens } from './history/registry';
import { homeScreens } from './home/registry';
import { mobilityScreens } from './mobility/registry';
import { paymentsScreens } from './payments/registry';
import { plazaScreens } from './plaza/registry';
import { primeScreens } from './prime/registry';
import { ratingScreens } from './rating/registry';
import { scannerScreens } from './scanner/registry';
import { loggedSessionScreens, permissionsScreens, sessionScreens } from './session/registry';
import { tagsScreens } from './tags/registry';

const everyScreen = {
  GUEST: guestScreens,
  COMMON: commonScreens,
  PERMISSIONS: permissionsScreens,
  VALIDATE_SESSION: sessionScreens,
  LOGGED: [
    ...loggedSessionScreens,
    ...loggedGuestScreens,
    ...scannerScreens,
    ...homeScreens,
    ...paymentsScreens,
    ...accountScreens,
    ...discountsScreens,
    ...plazaScreens,
    ...historyScreens,
    ...ratingScreens,
    ...primeScreens,
    ...mobilityScreens,
    ...tagsScreens,
  ],
};

export const screens: Record<ScreenType, ScreenRegistryEntry[]> = everyScreen;

type Entry = (typeof everyScreen)[ScreenType][number];
type TakenBy<Component> = Component extends (props: infer Props) => unknown ? Props : never;
/** A link gives its screen what `passProps` makes of it. Without that, a screen that needs something can't be opened. */
type Unopened<E extends Entry> = E extends { deepLink: { passProps: unknown } }
  ? never
  : E extends { deepLink: object }
    ? object extends Omit<TakenBy<E['component']>, keyof WrappedScreenProps>
      ? never
      : E
    : never;
/** An id without an entry, or with a link that can't open it, doesn't compile. The tab of PASE has no screen of its own. */
type Complete<Props extends Record<Exclude<ScreenId, typeof SCREENS_CONSTANTS.LOGGED.PASE>, unknown>> = Props;
type PropsByName = Complete<{ [E in Entry as Exclude<E, Unopened<E>>['name']]: TakenBy<E['component']> }>;

declare module '@/core/screens' {
  /** So the compiler knows what each screen is opened with. */
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type -- it only adds
  interface ScreenProps extends PropsByName {}
}
