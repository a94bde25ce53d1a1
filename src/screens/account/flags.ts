import { type FeatureFlags } from '@/core/store/featureFlags';

/** The part of the remote flags that the account tab gets. */
export const accountFlags = (flags: FeatureFlags) => ({
  active: flags.tabs.account,
  profile: flags.profile.active,
  prime: flags.prime,
  notifications: flags.notifications,
  history: flags.history.active,
  help: flags.help,
  discounts: flags.discounts.active,
  services: flags.services.active,
  billing: flags.billing,
  config: flags.config.active,
  legal: flags.legal,
  nearParkingsMap: flags.nearParkingsMap,
});
export type AccountFlags = ReturnType<typeof accountFlags>;
