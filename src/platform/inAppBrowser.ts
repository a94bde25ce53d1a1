import { dismissBrowser, openBrowserAsync } from 'expo-web-browser';

import { onURL, openURL } from './links';

/** Opens a page over the app, in a browser that shares what the phone's own one knows. Any link to the app closes it. */
export async function openInAppBrowser(url: string): Promise<void> {
  const stop = onURL(() => void dismissBrowser());
  try {
    await openBrowserAsync(url, {
      showTitle: false,
      enableBarCollapsing: false,
      enableDefaultShareMenuItem: false,
      showInRecents: true,
    });
  } catch {
    await openURL(url);
  } finally {
    stop();
  }
}
