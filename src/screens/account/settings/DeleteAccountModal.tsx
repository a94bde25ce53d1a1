import { StyleSheet, View } from 'react-native';
import Animated, { FadeIn, FadeOut, ReduceMotion } from 'react-native-reanimated';

import { Button, Card, Text } from '@/components';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { t } from '@/i18n';
import { useBack } from '@/platform/navigation';
import { Colors } from '@/theme';

const REASONS = ['0', '1', '2'] as const;

/** Says what keeps the account from being deleted now. */
export function DeleteAccountModal({ close }: { close: () => void }) {
  useBack(() => {
    close();
    return true;
  });
  const title = t('screens.config.deleteAccountModal.title');

  return (
    <Animated.View
      role="dialog"
      aria-modal
      aria-label={title}
      entering={FadeIn.duration(350).reduceMotion(ReduceMotion.Never)}
      exiting={FadeOut.duration(250).reduceMotion(ReduceMotion.Never)}
      style={styles.backdrop}
    >
      <Card style={styles.card}>
        <Text role="heading" predefined="Title3" style={styles.centred}>
          {title}
        </Text>
        <Text>{t('screens.config.deleteAccountModal.legend')}</Text>
        <View>
          {REASONS.map((reason) => (
            <Text key={reason}>{`- ${t(`screens.config.deleteAccountModal.reasons.${reason}`)}`}</Text>
          ))}
        </View>
        <Text>{t('screens.config.deleteAccountModal.waitingLegend')}</Text>
        <Button onPress={close} style={styles.button}>
          {t('screens.config.deleteAccountModal.button')}
        </Button>
      </Card>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    zIndex: 2,
    justifyContent: 'center',
    paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  card: { gap: 16, padding: 20, borderRadius: 12 },
  centred: { textAlign: 'center' },
  button: { backgroundColor: Colors.Black },
});
