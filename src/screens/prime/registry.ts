import { SCREENS_CONSTANTS, TABS_STACKS } from '@/core/screens';
import { lazyScreen } from '@/navigation/lazyScreen';
import { queryProps } from '@/navigation/links';
import { activeGate, declareScreens, gate } from '@/navigation/registry';

import { primeFlags } from './flags';

const { LOGGED } = SCREENS_CONSTANTS;

export const primeScreens = declareScreens({
  [LOGGED.PRIME_HIRE]: {
    component: lazyScreen(() => import('./PrimeHire'), 'PrimeHire'),
    notForBusiness: true,
    deepLink: { name: ['primePlans'], tab: TABS_STACKS.ACCOUNT },
    cleverTap: { name: 'Prime', registerScreenView: true },
    featureFlags: activeGate(({ prime }) => prime.active, 'prime.main'),
  },
  [LOGGED.PRIME_HIRE_PLAN]: {
    component: lazyScreen(() => import('./HirePrimePlan'), 'HirePrimePlan'),
    notForBusiness: true,
    deepLink: { name: ['hirePrime'], tab: TABS_STACKS.ACCOUNT, passProps: queryProps('planId') },
    cleverTap: { name: 'Prime subscription confimation', registerScreenView: true },
    featureFlags: {
      ...gate(({ prime }) => prime.active, 'prime.main'),
      mapFlags: primeFlags,
    },
  },
  [LOGGED.PRIME_SUCCESS_MODAL]: {
    component: lazyScreen(() => import('./SuccessSubscriptionModal'), 'SuccessSubscriptionModal'),
    isOverlay: true,
    hasDarkTop: true,
    cleverTap: {
      name: ({ fromChangePlan }) =>
        `Prime ${fromChangePlan ? 'change plan' : 'successful subscription'} modal`,
    },
  },
  [LOGGED.PRIME_PAYMENT_FAILED]: {
    component: lazyScreen(() => import('./PrimePaymentFailedDialog'), 'PrimePaymentFailedDialog'),
    isOverlay: true,
    cleverTap: { name: 'Prime subscription payment failed' },
  },
  [LOGGED.PRIME_SUBSCRIPTION]: {
    component: lazyScreen(() => import('./PrimeSubscription'), 'PrimeSubscription'),
    deepLink: { name: ['primeSubscription'], tab: TABS_STACKS.ACCOUNT },
    cleverTap: { name: 'Prime subscribed', registerScreenView: true },
    featureFlags: {
      ...gate(({ prime }) => prime.active && prime.canSeeSubscription, 'prime.seeSubscription'),
      mapFlags: primeFlags,
    },
  },
  [LOGGED.FIDELITY_SUBSCRIBED]: {
    component: lazyScreen(() => import('./loyalty/FidelitySubscribed'), 'FidelitySubscribed'),
    hasDarkTop: true,
    cleverTap: { name: 'Zuvel Loyalty', registerScreenView: true },
  },
  [LOGGED.FIDELITY_UNSUBSCRIBED]: {
    component: lazyScreen(() => import('./loyalty/FidelityUnSubscribed'), 'FidelityUnSubscribed'),
    cleverTap: { name: 'Zuvel Loyalty subscription form', registerScreenView: true },
  },
});
