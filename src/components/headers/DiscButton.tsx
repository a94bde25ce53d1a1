import { StyleSheet } from 'react-native';

import { Disc } from '../Disc';
import { Touchable, type TouchableProps } from '../Touchable';

interface DiscButtonProps extends TouchableProps {
  isBusy?: boolean;
}

/** A header's button at the right: its icon on a pale disc. */
export const DiscButton = ({ isBusy = false, style, children, ...rest }: DiscButtonProps) => (
  <Touchable {...rest} style={[styles.reach, style]}>
    <Disc size={36} style={isBusy && styles.busy}>
      {children}
    </Disc>
  </Touchable>
);

const styles = StyleSheet.create({
  reach: { padding: 8, margin: -8 },
  busy: { opacity: 0.5 },
});
