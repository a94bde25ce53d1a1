import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  interpolate,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import welcome from '@/assets/pictures/welcome.svg';
import { Button, Text } from '@/components';
import { Picture } from '@/components/Picture';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { SCREEN_HEIGHT } from '@/core/device';
import { type WrappedScreenProps } from '@/core/screens';
import { useAppDispatch } from '@/core/store';
import { dissmissMigrationModal } from '@/core/store/app/actions';
import { t } from '@/i18n';
import { navigation } from '@/platform/navigation';
import { Colors, useTheme } from '@/theme';

const always = { reduceMotion: ReduceMotion.Never };

export function MigrationModal({ componentId }: WrappedScreenProps) {
  const dispatch = useAppDispatch();
  const { screen } = useTheme().theme.common;
  // 0 below the screen, 1 shown, 2 faded out where it stood.
  const progress = useSharedValue(0);
  useEffect(() => {
    progress.value = withDelay(500, withTiming(1, { duration: 350, ...always }), ReduceMotion.Never);
  }, [progress]);

  const leave = () => {
    dispatch(dissmissMigrationModal());
    void navigation.dismissOverlay(componentId);
  };
  const close = () => {
    progress.value = withTiming(2, { duration: 300, ...always }, () => scheduleOnRN(leave));
  };
  const motion = useAnimatedStyle(() => ({
    opacity: interpolate(progress.value, [0, 1, 2], [0, 1, 0]),
    transform: [{ translateY: interpolate(progress.value, [0, 1, 2], [SCREEN_HEIGHT, 0, 0]) }],
  }));

  return (
    <View style={styles.screen}>
      <Animated.View style={[styles.card, { backgroundColor: screen.backgroundColor }, motion]}>
        <Picture source={welcome} contentFit="cover" style={styles.picture} />
        <View style={styles.content}>
          <Text role="heading" predefined="Title3" style={styles.text}>
            {t('screens.migrationModal.title')}
          </Text>
          <Text predefined="Subhead" style={[styles.text, styles.legend]}>
            {t('screens.migrationModal.legend')}
          </Text>
          <Button onPress={close} style={styles.button}>
            {t('screens.migrationModal.button')}
          </Button>
        </View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', backgroundColor: '#00000066' },
  card: { borderRadius: 12, marginHorizontal: MARGIN_HORIZONTAL_DEFAULT, overflow: 'hidden' },
  picture: { height: 200, width: '100%' },
  content: { margin: 16 },
  text: { textAlign: 'center' },
  legend: { marginTop: 12 },
  button: { marginTop: 32, backgroundColor: Colors.Black },
});
