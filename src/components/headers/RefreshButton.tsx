import { StyleSheet, View } from 'react-native';

import { Colors } from '@/theme';

import { type CleverTapProps } from '../analytics';
import { Icon } from '../Icon';
import { Touchable } from '../Touchable';

interface RefreshButtonProps {
  /** What a screen reader calls it. */
  label: string;
  isBusy: boolean;
  onPress: () => unknown;
  cleverTap?: CleverTapProps;
}

/** Stands in a header where others have their help. */
export const RefreshButton = ({ label, isBusy, ...rest }: RefreshButtonProps) => (
  <Touchable {...rest} aria-label={label} aria-busy={isBusy} disabled={isBusy} style={styles.reach}>
    <View style={[styles.disc, isBusy && styles.busy]}>
      <Icon name="refresh" size={20} color={Colors.DarkCyan} />
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  reach: { padding: 8, margin: -8 },
  disc: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.DarkCyanLighter,
  },
  busy: { opacity: 0.5 },
});
