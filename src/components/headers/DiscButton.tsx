import { StyleSheet, View } from 'react-native';

import { Colors } from '@/theme';

import { Touchable, type TouchableProps } from '../Touchable';

interface DiscButtonProps extends TouchableProps {
  isBusy?: boolean;
}

/** A header's button at the right: its icon on a pale disc. */
export const DiscButton = ({ isBusy = false, style, children, ...rest }: DiscButtonProps) => (
  <Touchable {...rest} style={[styles.reach, style]}>
    <View style={[styles.disc, isBusy && styles.busy]}>{children}</View>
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
