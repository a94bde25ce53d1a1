import { getLinkingURL } from 'expo-linking';
import { Linking } from 'react-native';

import { isOpenable } from './linkSchemes';

/** Calls that ask first, the ticket wallet, the maps and the store: only a phone has those. */
const PHONE_ONLY = ['telprompt', 'wallet', 'geo', 'maps', 'itms-apps'];

export const canOpenURL = async (url: string): Promise<boolean> =>
  isOpenable(url, PHONE_ONLY) && Linking.canOpenURL(url);

export async function openURL(url: string): Promise<void> {
  if (!isOpenable(url, PHONE_ONLY)) throw new Error(`Refused to open ${url}`);
  await Linking.openURL(url);
}

/** The link that started the app, or null. */
export const getInitialURL = (): Promise<string | null> => Promise.resolve(getLinkingURL());

/** A link that was followed is not the one that started the app any more. */
export { clearInitialURL } from 'expo-linking';

/** Tells of each link that reaches the running app; gives what stops it. */
export function onURL(listener: (url: string) => void) {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}
