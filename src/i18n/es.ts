import { account } from './es/account';
import { common } from './es/common';
import { components } from './es/components';
import { discounts } from './es/discounts';
import { errors } from './es/errors';
import { featureFlags } from './es/featureFlags';
import { growth } from './es/growth';
import { history } from './es/history';
import { home } from './es/home';
import { mobility } from './es/mobility';
import { navigation } from './es/navigation';
import { parkingCart } from './es/parkingCart';
import { paymentMethods } from './es/paymentMethods';
import { paymentProgress } from './es/paymentProgress';
import { prepaid } from './es/prepaid';
import { prime } from './es/prime';
import { scanner } from './es/scanner';
import { session } from './es/session';
import { start } from './es/start';
import { tags } from './es/tags';

export const es = {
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
