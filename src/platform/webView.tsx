import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { WebView as DeviceWebView } from 'react-native-webview';

import { isWebAddress, type WebViewProps } from './webViewProps';

export { isWebAddress };

/** A page inside the app. Addresses that aren't safe show nothing. */
export function WebView({ title, uri = '', html = '', headers, script, style, ...events }: WebViewProps) {
  const source = isWebAddress(uri) ? { uri, headers } : { html: uri ? '' : html };
  return (
    <View style={[styles.fill, style]}>
      <DeviceWebView
        accessibilityLabel={title}
        source={source}
        originWhitelist={['https://*', 'http://*', 'about:*']}
        contentMode="mobile"
        automaticallyAdjustContentInsets
        mixedContentMode="never"
        startInLoadingState
        injectedJavaScript={script && `${script};true`}
        renderLoading={() => <ActivityIndicator style={styles.loading} />}
        onNavigationStateChange={({ url }) => events.onAddress?.(url)}
        onMessage={({ nativeEvent }) => events.onMessage?.(nativeEvent.data)}
        onLoad={() => events.onLoad?.()}
        onError={({ nativeEvent }) => events.onError?.(nativeEvent.description)}
        onHttpError={() => events.onError?.()}
        // A phone short of memory ends the page while the user is in another app, their bank's perhaps.
        onContentProcessDidTerminate={() => events.onError?.()}
        onRenderProcessGone={() => events.onError?.()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  loading: { ...StyleSheet.absoluteFill },
});
