import { openProviderPage } from './providerPage';

/** A browser that refuses another window shows the page in this one; its link starts the app anew. */
export async function openInAppBrowser(url: string): Promise<void> {
  const outcome = await openProviderPage(url);
  if (outcome?.error?.code === 'BLOCKED') window.location.assign(url);
}
