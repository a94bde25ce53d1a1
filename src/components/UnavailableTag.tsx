import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { t } from '@/i18n';
import { Colors } from '@/theme';

import { Text } from './Text';

/** Marks a feature that is switched off at the moment. */
export const UnavailableTag = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.tag, style]}>
    <Text predefined="Caption2Bold" color="#565C67">
      {t('featureFlags.common.unavailableTag')}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  tag: { backgroundColor: Colors.TagGray, borderRadius: 6, paddingHorizontal: 4, paddingVertical: 3 },
});
