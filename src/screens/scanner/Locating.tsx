import { StyleSheet } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';

import { Loading } from '@/components/Loading';
import { Text } from '@/components/Text';
import { t } from '@/i18n';
import { Colors } from '@/theme';

/** Mostly the parking is found before this would be worth showing. */
const enter = FadeIn.duration(200).delay(400);

/** Before there is anything else to see: what the user waits for. */
export const Locating = () => (
  <Animated.View entering={enter} exiting={FadeOut.duration(100)} pointerEvents="none" style={styles.middle}>
    <Loading size={48} color={Colors.White} otherColor={Colors.transparentWhite} />
    <Text predefined="Title3" role="status" style={styles.text}>
      {t('screens.scanner.confirmLocation.title.loading')}
    </Text>
  </Animated.View>
);

const styles = StyleSheet.create({
  middle: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 20,
  },
  text: { color: Colors.White, textAlign: 'center' },
});
