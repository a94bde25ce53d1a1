import Constants from 'expo-constants';

import { config } from './config';
import { postWithin } from './fetchWithin';

const LIMIT = 5000;

interface Preview {
  title: string;
  description: string;
  image: string;
}

/** A short address that leads into the app where it is installed, and to `link` anywhere else. */
export async function buildShortLink(link: string, preview: Preview): Promise<string> {
  const { android, ios } = Constants.expoConfig ?? {};
  const { shortLink } = await postWithin<{ shortLink?: unknown }>(LIMIT, config.LINKS_URL, {
    link,
    android: { packageName: android?.package },
    ios: { bundleId: ios?.bundleIdentifier, storeId: config.IOS_STORE_ID },
    forcedRedirect: true,
    preview,
  });
  if (typeof shortLink !== 'string') throw new Error('No short link in the answer');
  return shortLink;
}
