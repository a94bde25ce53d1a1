import { StyleSheet, View } from 'react-native';
import Animated, { FadeIn, FadeOut, ReduceMotion } from 'react-native-reanimated';

import { Button, DialogCard, Heading, Shade, Text } from '@/components';
import { t } from '@/i18n';
import { useBack } from '@/platform/navigation';
import { Colors } from '@/theme';

const REASONS = ['0', '1', '2'] as const;

/** Says what keeps the account from being deleted now. */
export function DeleteAccountModal({ close }: { close: () => void }) {
  useBack(close);
  const title = t('screens.config.deleteAccountModal.title');

  return (
    <Animated.View
      entering={FadeIn.duration(350).reduceMotion(ReduceMotion.Never)}
      exiting={FadeOut.duration(250).reduceMotion(ReduceMotion.Never)}
      style={styles.layer}
    >
      <Shade strength={0.5} time={0} />
      <DialogCard role="dialog" label={title} style={styles.card}>
        <Heading centred>{title}</Heading>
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
      </DialogCard>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 2 },
  card: { gap: 16 },
  button: { backgroundColor: Colors.Black },
});
