import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Text } from '@/components';
import { t } from '@/i18n';
import { Colors } from '@/theme';

const TAGS = {
  predeterminated: { backgroundColor: Colors.Green, label: 'common.predeterminated' },
  blocked: { backgroundColor: Colors.Gray, label: 'common.blocked' },
} as const;

export const TAG = ({
  tag = 'predeterminated',
  style,
}: {
  tag?: keyof typeof TAGS;
  style?: StyleProp<ViewStyle>;
}) => (
  <View style={[styles.tag, { backgroundColor: TAGS[tag].backgroundColor }, style]}>
    <Text predefined="Caption2Bold" color={Colors.White}>
      {t(TAGS[tag].label)}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  tag: { height: 22, justifyContent: 'center', paddingHorizontal: 8, borderRadius: 6 },
});
