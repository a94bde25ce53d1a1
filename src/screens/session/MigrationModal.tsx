import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { interpolate, useAnimatedStyle } from 'react-native-reanimated';

import welcome from '@/assets/pictures/welcome.svg';
import { Button, DialogCard, Heading, Picture, Shade, Text } from '@/components';
import { SCREEN_HEIGHT } from '@/core/device';
import { type WrappedScreenProps } from '@/core/screens';
import { useAppDispatch } from '@/core/store';
import { dissmissMigrationModal } from '@/core/store/app/actions';
import { useAfter } from '@/hooks/useAfter';
import { useGlide } from '@/hooks/useGlide';
import { t } from '@/i18n';
import { navigation, useBack } from '@/platform/navigation';
import { Colors, FILL } from '@/theme';

const TIME_IN = 350;
const TIME_OUT = 300;

export function MigrationModal({ componentId }: WrappedScreenProps) {
  const dispatch = useAppDispatch();
  const [isLeaving, setLeaving] = useState(false);
  // 0 below the screen, 1 shown, 2 faded out where it stood.
  const progress = useGlide(isLeaving ? 2 : 1, isLeaving ? TIME_OUT : TIME_IN, {
    from: 0,
    delay: isLeaving ? 0 : 500,
  });
  useAfter(TIME_OUT, isLeaving, () => {
    dispatch(dissmissMigrationModal());
    void navigation.dismissOverlay(componentId);
  });
  const close = () => setLeaving(true);
  useBack(close);
  const motion = useAnimatedStyle(() => ({
    opacity: interpolate(progress.value, [0, 1, 2], [0, 1, 0]),
    transform: [{ translateY: interpolate(progress.value, [0, 1, 2], [SCREEN_HEIGHT, 0, 0]) }],
  }));

  return (
    <>
      <Shade strength={0.4} time={0} />
      <Animated.View style={[FILL, motion]}>
        <DialogCard label={t('screens.migrationModal.title')} style={styles.card}>
          <Picture source={welcome} contentFit="cover" style={styles.picture} />
          <View style={styles.content}>
            <Heading centred>{t('screens.migrationModal.title')}</Heading>
            <Text predefined="Subhead" centred style={styles.legend}>
              {t('screens.migrationModal.legend')}
            </Text>
            <Button onPress={close} style={styles.button}>
              {t('screens.migrationModal.button')}
            </Button>
          </View>
        </DialogCard>
      </Animated.View>
    </>
  );
}

const styles = StyleSheet.create({
  card: { padding: 0 },
  picture: { height: 200, width: '100%' },
  content: { margin: 16 },
  legend: { marginTop: 12 },
  button: { marginTop: 32, backgroundColor: Colors.Black },
});
