import { account } from './en/account';
import { common } from './en/common';
import { components } from './en/components';
import { discounts } from './en/discounts';
import { errors } from './en/errors';
import { featureFlags } from './en/featureFlags';
import { growth } from './en/growth';
import { history } from './en/history';
import { home } from './en/home';
import { mobility } from './en/mobility';
import { navigation } from './en/navigation';
import { parkingCart } from './en/parkingCart';
import { paymentMethods } from './en/paymentMethods';
import { paymentProgress } from './en/paymentProgress';
import { prepaid } from './en/prepaid';
import { prime } from './en/prime';
import { scanner } from './en/scanner';
import { session } from './en/session';
import { start } from './en/start';
import { tags } from './en/tags';

export const en = {
  common,
  navigation,
  errors,
  components,
  growth,
  featureFlags,
  screens: {
    ...start,
    ...session,
    ...scanner,
    ...parkingCart,
    ...paymentProgress,
    ...paymentMethods,
    ...prepaid,
    ...home,
    ...discounts,
    ...history,
    ...account,
    ...prime,
    ...mobility,
    ...tags,
  },
};
