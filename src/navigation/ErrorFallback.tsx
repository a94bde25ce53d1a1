import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { ErrorRetry, type ErrorRetryProps } from '@/components/ErrorRetry';
import { t } from '@/i18n';
import { ScreenContext } from '@/platform/navigation';
import { MIDDLE, useTheme } from '@/theme';

import { leaveScreen } from './leaveScreen';
import { isFirstScreen } from './tabs';

/** Shown instead of a screen that failed to load or to render. */
export function ErrorFallback(error: Pick<ErrorRetryProps, 'message' | 'retry'>) {
  const componentId = useContext(ScreenContext);
  const { theme } = useTheme();
  return (
    <View style={[styles.screen, theme.common.screen]}>
      <ErrorRetry title={t('errors.generic.title')} {...error} />
      {!!componentId && !isFirstScreen(componentId) && (
        <Button type="link" onPress={() => leaveScreen(componentId)}>
          {t('common.back')}
        </Button>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, ...MIDDLE, padding: 20, gap: 12 },
});
