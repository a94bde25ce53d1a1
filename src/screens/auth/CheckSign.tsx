import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Loading } from '@/components/Loading';
import { t } from '@/i18n';
import { Colors } from '@/theme';

interface CheckSignProps {
  visible: boolean;
  /** The line was lost before the code was answered. */
  canRetry: boolean;
  retry: () => unknown;
}

/** Below a code: it has been handed in, or can be once more. The place is kept, so that nothing moves. */
export const CheckSign = ({ visible, canRetry, retry }: CheckSignProps) => (
  <View style={styles.place}>
    {visible && <Loading size={24} color={Colors.DarkCyan} otherColor={Colors.DarkCyanLighter} />}
    {!visible && canRetry && (
      <Button type="link" onPress={retry}>
        {t('common.retry')}
      </Button>
    )}
  </View>
);

const styles = StyleSheet.create({ place: { height: 56, alignItems: 'center', justifyContent: 'center' } });
