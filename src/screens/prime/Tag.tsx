import { StyleSheet, View } from 'react-native';

import { Icon, Text } from '@/components';
import { type IconName } from '@/components/Icon';
import { Colors, SIDE_BY_SIDE } from '@/theme';

interface TagProps {
  icon?: IconName;
  color: string;
  children: string;
}

export const Tag = ({ icon, color, children }: TagProps) => (
  <View style={[styles.tag, { backgroundColor: color }]}>
    {icon && <Icon name={icon} size={16} color={Colors.White} />}
    <Text predefined="Overline" color={Colors.White}>
      {children}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  tag: { ...SIDE_BY_SIDE, gap: 4, paddingVertical: 4, paddingHorizontal: 10, borderRadius: 14 },
});
