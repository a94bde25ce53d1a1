import { StyleSheet } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

import { Loading } from '@/components/Loading';
import { Colors } from '@/theme';

export const LoadingState = () => (
  <Animated.View entering={FadeIn.duration(350).delay(100)} style={styles.middle}>
    <Loading size={64} color={Colors.DarkCyan} otherColor={Colors.DarkCyanLighter} />
  </Animated.View>
);

const styles = StyleSheet.create({ middle: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
