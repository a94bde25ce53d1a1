import { type ScreenRegistryEntry, SCREENS_CONSTANTS, TABS_STACKS } from '@/core/screens';
import { lazyScreen } from '@/navigation/lazyScreen';
import { activeGate } from '@/navigation/registry';

const { LOGGED } = SCREENS_CONSTANTS;

/** Screens still to come; each gets its own loader in its entry. */
const toCome = lazyScreen(() => import('@/navigation/ScreenToCome'), 'ScreenToCome');

export const tagsScreens: ScreenRegistryEntry[] = [
  {
    name: LOGGED.TAGS_PASE,
    component: toCome,
    deepLink: { name: ['pase'], tab: TABS_STACKS.PASE },
    cleverTap: { name: 'Pase tags' },
    featureFlags: activeGate(({ tabs }) => tabs.pase),
  },
  { name: LOGGED.ADD_TAG, component: toCome, cleverTap: { name: 'Add tag', registerScreenView: true } },
  { name: LOGGED.TAG_DETAIL, component: toCome, cleverTap: { name: 'Tag detail' } },
  {
    name: LOGGED.TAG_RECHARGE,
    component: toCome,
    cleverTap: { name: 'Tag recharge', registerScreenView: true },
  },
  { name: LOGGED.TAG_RECHARGE_SUMMARY, component: toCome, cleverTap: { name: 'Tag recharge summary' } },
  {
    name: LOGGED.TAG_RECHARGE_IN_PROGRESS,
    component: toCome,
    cleverTap: { name: 'Tag recharge payment in progress' },
  },
  { name: LOGGED.TAG_RECHARGE_RECEIPT, component: toCome, cleverTap: { name: 'Tag recharge receipt' } },
];
