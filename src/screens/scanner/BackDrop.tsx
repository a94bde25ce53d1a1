import { StyleSheet, View } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';

import { Loading } from '@/components/Loading';
import { Colors } from '@/theme';

/** Darkens the camera; the sheet stays above it. */
export const BackDrop = () => (
  <Animated.View
    entering={FadeIn.duration(200)}
    exiting={FadeOut.duration(100)}
    pointerEvents="none"
    style={styles.backdrop}
  >
    <View style={[StyleSheet.absoluteFill, styles.black]} />
  </Animated.View>
);

/** Over everything while the exit is paid. */
export const LoadingDC = () => (
  <View style={styles.loading}>
    <View style={[StyleSheet.absoluteFill, styles.gray]} />
    <Loading size={32} color={Colors.White} otherColor={Colors.Divider} />
  </View>
);

const styles = StyleSheet.create({
  backdrop: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, zIndex: 10 },
  black: { backgroundColor: Colors.PureBlack, opacity: 0.6 },
  gray: { backgroundColor: Colors.DarkerGray, opacity: 0.6 },
  loading: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    zIndex: 100,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
