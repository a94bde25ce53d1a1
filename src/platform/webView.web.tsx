import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { isWebAddress, type WebViewProps } from './webViewProps';

export { isWebAddress };

interface PageMessage {
  source?: string;
  address?: unknown;
  message?: unknown;
}

/**
 * A frame without an origin of its own: the page in it can't reach what the app stores, nor can the app read where it
 * goes. Our own pages therefore tell: `parent.postMessage({ source: 'page', address: location.href }, '*')` as they
 * load, and `message` for the rest.
 */
export function WebView({ title, uri = '', html = '', style, ...events }: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [loading, setLoading] = useState(true);
  const address = isWebAddress(uri) ? uri : '';

  const onPageMessage = useEffectEvent(({ source, data }: MessageEvent<PageMessage | null>) => {
    if (source !== frame.current?.contentWindow || data?.source !== 'page') return;
    if (typeof data.address === 'string') events.onAddress?.(data.address);
    if (typeof data.message === 'string') events.onMessage?.(data.message);
  });
  useEffect(() => {
    window.addEventListener('message', onPageMessage);
    return () => window.removeEventListener('message', onPageMessage);
  }, []);

  // A frame says nothing of a page that can't be had, so the address is asked for beside it.
  const failed = useEffectEvent(() => events.onError?.());
  useEffect(() => {
    if (!address) return;
    let gone = false;
    void fetch(address, { method: 'HEAD', mode: 'no-cors' })
      .then(({ ok, type }) => ok || type === 'opaque')
      .catch(() => false)
      .then((isThere) => isThere || gone || failed());
    return () => void (gone = true);
  }, [address]);

  return (
    <View style={[styles.fill, style]}>
      <iframe
        ref={frame}
        title={title}
        src={address || undefined}
        srcDoc={uri ? undefined : html}
        sandbox="allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox"
        referrerPolicy="no-referrer"
        style={{ border: 0, width: '100%', height: '100%' }}
        onLoad={() => {
          setLoading(false);
          events.onLoad?.();
        }}
      />
      {loading && <ActivityIndicator style={styles.loading} />}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  loading: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
