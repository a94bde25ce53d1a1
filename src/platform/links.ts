import { clearInitialURL as clear, getLinkingURL } from 'expo-linking';
import { Linking } from 'react-native';

import { isOpenable, PROVIDER_END } from './linkSchemes';

/** Calls that ask first, the ticket wallet, the maps and the store: only a phone has those. */
const PHONE_ONLY = ['telprompt', 'wallet', 'geo', 'maps', 'itms-apps'];

export const canOpenURL = async (url: string): Promise<boolean> =>
  isOpenable(url, PHONE_ONLY) && Linking.canOpenURL(url);

export async function openURL(url: string): Promise<void> {
  if (!isOpenable(url, PHONE_ONLY)) throw new Error(`Refused to open ${url}`);
  await Linking.openURL(url);
}

let initial: string | null = null;

/**
 * The link that started the app, or null. Android puts each later one in its place, also the end of a provider's page:
 * whoever came by a link and had to sign in first still wants to go where it leads.
 */
export function getInitialURL(): Promise<string | null> {
  const url = getLinkingURL();
  if (!url?.startsWith(PROVIDER_END)) initial = url;
  return Promise.resolve(initial);
}

/** A link that was followed is not the one that started the app any more. */
export function clearInitialURL() {
  initial = null;
  clear();
}

/** Tells of each link that reaches the running app; gives what stops it. */
export function onURL(listener: (url: string) => void) {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}
