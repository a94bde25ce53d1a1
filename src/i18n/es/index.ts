import { common } from './common';
import { components } from './components';
import { errors } from './errors';
import { featureFlags } from './featureFlags';
import { growth } from './growth';
import { navigation } from './navigation';

export const es = { common, navigation, errors, components, growth, featureFlags, screens: {} };
