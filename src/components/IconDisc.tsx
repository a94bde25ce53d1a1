import { StyleSheet, View } from 'react-native';

import { Colors } from '@/theme';

import { Icon, type IconName } from './Icon';

/** The picture of what has none of its own: an empty list, a search without a result. */
export const IconDisc = ({ name }: { name: IconName }) => (
  <View style={styles.disc}>
    <Icon name={name} size={44} color={Colors.DarkCyan} />
  </View>
);

const styles = StyleSheet.create({
  disc: {
    width: 88,
    height: 88,
    borderRadius: 44,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.DarkCyanLighter,
  },
});
