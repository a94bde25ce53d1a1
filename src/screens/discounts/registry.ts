import { SCREENS_CONSTANTS, TABS_STACKS } from '@/core/screens';
import { lazyScreen } from '@/navigation/lazyScreen';
import { queryProps } from '@/navigation/links';
import { declareScreens, gate } from '@/navigation/registry';

const { LOGGED } = SCREENS_CONSTANTS;

export const discountsScreens = declareScreens({
  [LOGGED.DISCOUNTS]: {
    component: lazyScreen(() => import('./Discounts'), 'Discounts'),
    notForBusiness: true,
    deepLink: { name: ['discounts'], tab: TABS_STACKS.PAYMENTS, passProps: queryProps('code') },
    cleverTap: { name: 'Discounts', registerScreenView: true },
    featureFlags: {
      ...gate(({ discounts }) => discounts.active, 'discounts.main'),
      mapFlags: ({ discounts }) => discounts,
    },
  },
  [LOGGED.SURVEY_OVERLAY]: {
    component: lazyScreen(() => import('./growth/Survey'), 'Survey'),
    isOverlay: true,
  },
});
