import { SCREENS_CONSTANTS, TABS_STACKS } from '@/core/screens';
import { lazyScreen } from '@/navigation/lazyScreen';
import { activeGate, declareScreens } from '@/navigation/registry';

const { LOGGED } = SCREENS_CONSTANTS;

export const tagsScreens = declareScreens({
  [LOGGED.TAGS_PASE]: {
    component: lazyScreen(() => import('./TagsPase'), 'TagsPase'),
    deepLink: { name: ['pase'], tab: TABS_STACKS.PASE },
    cleverTap: { name: 'Pase tags' },
    featureFlags: activeGate(({ tabs }) => tabs.pase),
  },
  [LOGGED.ADD_TAG]: {
    component: lazyScreen(() => import('./AddTag'), 'AddTag'),
    cleverTap: { name: 'Add tag', registerScreenView: true },
  },
  [LOGGED.TAG_DETAIL]: {
    component: lazyScreen(() => import('./TagDetail'), 'TagDetail'),
    cleverTap: { name: 'Tag detail' },
  },
  [LOGGED.TAG_RECHARGE]: {
    component: lazyScreen(() => import('./TagRecharge'), 'TagRecharge'),
    cleverTap: { name: 'Tag recharge', registerScreenView: true },
  },
  [LOGGED.TAG_RECHARGE_SUMMARY]: {
    component: lazyScreen(() => import('./TagRechargeSummary'), 'TagRechargeSummary'),
    cleverTap: { name: 'Tag recharge summary' },
  },
  [LOGGED.TAG_RECHARGE_IN_PROGRESS]: {
    component: lazyScreen(() => import('./TagRechargeInProgress'), 'TagRechargeInProgress'),
    cleverTap: { name: 'Tag recharge payment in progress' },
  },
  [LOGGED.TAG_RECHARGE_RECEIPT]: {
    component: lazyScreen(() => import('./TagRechargeReceipt'), 'TagRechargeReceipt'),
    cleverTap: { name: 'Tag recharge receipt' },
  },
});
