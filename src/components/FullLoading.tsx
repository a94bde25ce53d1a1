import { StyleSheet, View } from 'react-native';

import { Colors, MIDDLE } from '@/theme';

import { Loading } from './Loading';

interface FullLoadingProps {
  size?: number;
  /** The opacity of a white veil. Without it, the veil is grey. */
  white?: number;
}

/** Lies over a whole screen, or a card, while an action on it runs. */
export const FullLoading = ({ size = 40, white }: FullLoadingProps) => (
  <View
    style={[
      StyleSheet.absoluteFill,
      styles.veil,
      white !== undefined && { backgroundColor: `rgba(255, 255, 255, ${white})` },
    ]}
  >
    <Loading size={size} color={Colors.DarkCyan} otherColor={Colors.DarkCyanLighter} />
  </View>
);

const styles = StyleSheet.create({
  veil: { zIndex: 1000, ...MIDDLE, backgroundColor: Colors.transparentWhite },
});
