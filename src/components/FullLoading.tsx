import { StyleSheet, View } from 'react-native';

import { Colors } from '@/theme';

import { Loading } from './Loading';

/** Lies over a whole screen while an action on it runs. */
export const FullLoading = () => (
  <View style={[StyleSheet.absoluteFill, styles.veil]}>
    <Loading size={40} color={Colors.DarkCyan} otherColor={Colors.DarkCyanLighter} />
  </View>
);

const styles = StyleSheet.create({
  veil: {
    zIndex: 1000,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.transparentWhite,
  },
});
