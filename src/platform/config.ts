import Constants from 'expo-constants';

import type appJson from '../../app.json';

type Config = (typeof appJson)['expo']['extra'];

const extra = Constants.expoConfig?.extra as Config;

/** In a browser the app and its back end share one origin, unless Metro serves the app to whoever works on it. */
const server =
  (process.env.NODE_ENV !== 'development' && (globalThis.location as Location | undefined)?.origin) ||
  extra.SERVER_URL;

/**
 * The build's settings, from `extra` in app.json. A value that starts with a slash is an address on the app's own
 * server and is complete here.
 */
export const config = Object.fromEntries(
  Object.entries(extra).map(([key, value]) => [key, value.startsWith('/') ? server + value : value]),
) as Config;
