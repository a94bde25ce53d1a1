import { account } from './account';
import { common } from './common';
import { components } from './components';
import { discounts } from './discounts';
import { errors } from './errors';
import { featureFlags } from './featureFlags';
import { growth } from './growth';
import { history } from './history';
import { home } from './home';
import { mobility } from './mobility';
import { navigation } from './navigation';
import { parkingCart } from './parkingCart';
import { paymentMethods } from './paymentMethods';
import { paymentProgress } from './paymentProgress';
import { prepaid } from './prepaid';
import { prime } from './prime';
import { scanner } from './scanner';
import { session } from './session';
import { start } from './start';
import { tags } from './tags';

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
