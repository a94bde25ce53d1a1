import Constants from 'expo-constants';

import { config } from './config';
import { fetchWithin } from './fetchWithin';

const LIMIT = 5000;

interface Preview {
  title: string;
  description: string;
  image: string;
}

/** A short address that leads into the app where it is installed, and to `link` anywhere else. */
export async function buildShortLink(link: string, preview: Preview): Promise<string> {
  const { android, ios } = Constants.expoConfig ?? {};
  const question = {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({
      link,
      android: { packageName: android?.package },
      ios: { bundleId: ios?.bundleIdentifier, storeId: config.IOS_STORE_ID },
      forcedRedirect: true,
      preview,
    }),
  };
  const { shortLink } = await fetchWithin(
    LIMIT,
    config.LINKS_URL,
    question,
    (answer) => answer.json() as Promise<{ shortLink?: unknown }>,
  );
  if (typeof shortLink !== 'string') throw new Error('No short link in the answer');
  return shortLink;
}
