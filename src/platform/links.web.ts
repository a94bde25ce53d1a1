import { config } from './config';
import { isOpenable, isOwnLink } from './linkSchemes';
import { onSandboxMessage, tellSandbox } from './sandbox';

const listeners = new Set<(url: string) => void>();
const receive = (url: string) => listeners.forEach((listener) => listener(url));

onSandboxMessage(({ link }) => {
  if (typeof link === 'string') receive(link);
});

// A vendor's page, opened from here, ends in a link back to the app.
window.addEventListener(
  'message',
  ({ origin, data }: MessageEvent<{ source?: unknown; link?: unknown } | null>) => {
    if (origin === window.location.origin && data?.source === 'provider' && typeof data.link === 'string')
      receive(data.link);
  },
);

export const canOpenURL = (url: string): Promise<boolean> => Promise.resolve(isOpenable(url));

export async function openURL(url: string): Promise<void> {
  if (!(await canOpenURL(url))) throw new Error(`Refused to open ${url}`);
  if (isOwnLink(url)) return receive(url);
  tellSandbox({ opened: url });
  if (/^https?:/i.test(url)) window.open(url, '_blank', 'noopener');
  else window.location.href = url;
}

/**
 * A page can't be started by a link of the app's own scheme. Its address carries one instead: as `?link=`, or as the
 * path that the web links of the product's domain have. It is taken out, or each reload would open it again.
 */
function takeLinkFromAddress() {
  const { pathname, search, searchParams } = new URL(window.location.href);
  const [base = '/', path] = pathname.split('/callback/');
  const link =
    path === undefined ? searchParams.get('link') : `https://${config.WEB_DOMAIN}/callback/${path}${search}`;
  if (!link) return null;
  searchParams.delete('link');
  const query = path === undefined ? searchParams.toString() : '';
  window.history.replaceState(window.history.state, '', (base || '/') + (query && `?${query}`));
  return link;
}

let initial: string | null | undefined;

export const getInitialURL = (): Promise<string | null> =>
  Promise.resolve((initial ??= takeLinkFromAddress()));

export const clearInitialURL = () => void (initial = null);

export function onURL(listener: (url: string) => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
