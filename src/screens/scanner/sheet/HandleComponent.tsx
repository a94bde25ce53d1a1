import { StyleSheet, View } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';

import { Colors } from '@/theme';

/** The bar by which the sheet is dragged; below a header an empty strip keeps its place. */
export function HandleComponent({ show, hasHeader }: { show: boolean; hasHeader: boolean }) {
  if (show)
    return (
      <Animated.View entering={FadeIn.duration(200)} exiting={FadeOut.duration(100)} style={styles.bar} />
    );
  return hasHeader ? <View style={styles.strip} /> : null;
}

const styles = StyleSheet.create({
  bar: {
    width: 60,
    height: 6,
    marginTop: 16,
    marginBottom: 12,
    borderRadius: 24,
    alignSelf: 'center',
    backgroundColor: Colors.Gray,
  },
  strip: { height: 6, marginTop: 16 },
});
