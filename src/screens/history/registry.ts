import { type ScreenRegistryEntry, SCREENS_CONSTANTS, TABS_STACKS } from '@/core/screens';
import { type FeatureFlags } from '@/core/store/featureFlags';
import { lazyScreen } from '@/navigation/lazyScreen';
import { queryProps } from '@/navigation/links';
import { activeGate, gate, type Twin } from '@/navigation/registry';

import { PILLS } from './filters';

const { LOGGED } = SCREENS_CONSTANTS;

/** A link may choose one of the filters, and no other. */
function historyProps(path: string) {
  const { historyFilter, ...props } = queryProps('historyFilter')(path);
  return Object.values(PILLS).some((filter) => filter === historyFilter)
    ? { ...props, historyFilter }
    : props;
}

const billing = {
  ...gate((flags) => flags.billing, 'billing.disabled'),
  mapFlags: (flags: FeatureFlags) => ({ billing: flags.billing }),
};

const historyDetail = lazyScreen(() => import('./HistoryDetail'), 'HistoryDetail');

const screenHistoryDetail = (isOverlay = false): Twin<typeof historyDetail> => ({
  component: historyDetail,
  isOverlay,
  cleverTap: { name: 'History cart detail' },
  featureFlags: {
    ...gate(({ history }) => history.detail, 'history.detail'),
    mapFlags: (flags) => ({ active: flags.history.detail, billing: flags.billing, rate: flags.rate }),
  },
});

export const historyScreens = [
  {
    name: LOGGED.HISTORY,
    component: lazyScreen(() => import('./History'), 'History'),
    deepLink: {
      name: ['history'],
      tab: TABS_STACKS.ACCOUNT,
      passProps: historyProps,
    },
    cleverTap: { name: 'History', registerScreenView: true },
    featureFlags: activeGate(({ history }) => history.active, 'history.main'),
  },
  { name: LOGGED.HISTORY_DETAIL, ...screenHistoryDetail() },
  { name: LOGGED.HISTORY_DETAIL_OVERLAY, ...screenHistoryDetail(true) },
  {
    name: LOGGED.BILLING,
    component: lazyScreen(() => import('./billing/BillingMain'), 'BillingMain'),
    cleverTap: { name: 'Billing', registerScreenView: true },
    featureFlags: billing,
  },
  {
    name: LOGGED.BILLING_FORM,
    component: lazyScreen(() => import('./billing/BillingForm'), 'BillingForm'),
    deepLink: { name: ['billingData'], tab: TABS_STACKS.ACCOUNT, notForBusiness: true },
    cleverTap: { name: 'Billing form', registerScreenView: true },
    featureFlags: billing,
  },
  {
    name: LOGGED.BILLING_PAYMENTS,
    component: lazyScreen(() => import('./BillPayments'), 'BillPayments'),
    deepLink: { name: ['billablePayments'], tab: TABS_STACKS.ACCOUNT, notForBusiness: true },
    cleverTap: { name: 'Bill Payments', registerScreenView: true },
    featureFlags: billing,
  },
  {
    name: LOGGED.BILLING_GRUPO_MORVESA_DIALOG,
    component: lazyScreen(() => import('./GrupoMorvesaDialog'), 'GrupoMorvesaDialog'),
    isOverlay: true,
    cleverTap: { name: 'Grupo morvesa billing dialog' },
  },
] satisfies ScreenRegistryEntry[];
