import { StyleSheet, View } from 'react-native';

import { ScreenHeader2 } from '@/components/headers';
import { type WrappedScreenProps } from '@/core/screens';
import { t } from '@/i18n';
import { WebView } from '@/platform/webView';
import { useTheme } from '@/theme';

export interface WebScreenProps {
  title?: string;
  uri?: string;
  html?: string;
  headers?: Record<string, string>;
  color?: string;
  isOverlay?: boolean;
}

export function WebScreen({
  componentId,
  cleverTapName,
  title,
  uri,
  html,
  headers,
  color,
  isOverlay = false,
}: WebScreenProps & WrappedScreenProps) {
  const { theme } = useTheme();
  return (
    <View style={[styles.screen, theme.common.screen]}>
      <ScreenHeader2
        componentId={componentId}
        isOverlay={isOverlay}
        helpButton={false}
        color={color}
        cleverTapProps={{ name: cleverTapName }}
      >
        {title}
      </ScreenHeader2>
      <WebView title={title || t('common.seeMore')} uri={uri} html={html} headers={headers} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
