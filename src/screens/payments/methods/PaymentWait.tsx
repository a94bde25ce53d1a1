import { StyleSheet } from 'react-native';

import { Text } from '@/components';
import { useAppSelector } from '@/core/store';
import { useHasPassed } from '@/core/useHasPassed';
import { t } from '@/i18n';
import { Colors } from '@/theme';

/** So long nobody minds a button that only turns. */
const PATIENCE = 5000;

/** Above a button that turns while it pays: what the payment waits for. */
export function PaymentWait() {
  const isOffline = useAppSelector(({ app }) => app.networkConnection === false);
  const isSlow = useHasPassed(PATIENCE);
  if (!isOffline && !isSlow) return null;
  return (
    <Text role="status" predefined="Footnote" style={styles.text}>
      {t(isOffline ? 'components.paymentButton.offline' : 'components.paymentButton.slow')}
    </Text>
  );
}

const styles = StyleSheet.create({
  text: { color: Colors.White, textAlign: 'center', marginBottom: 8 },
});
