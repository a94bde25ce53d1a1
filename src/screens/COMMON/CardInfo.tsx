import { type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Icon, Text } from '@/components';
import { Colors } from '@/theme';

interface CardInfoProps {
  title?: string;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** What the user should know about a form, on a pale card. */
export const CardInfo = ({ title, children, style }: CardInfoProps) => (
  <View style={[styles.card, style]}>
    <Icon name="information-outline" size={24} color={Colors.DarkCyan} />
    <View style={styles.words}>
      {!!title && (
        <Text predefined="SubheadBold" color={Colors.Black}>
          {title}
        </Text>
      )}
      <Text predefined="Footnote" color={Colors.Black}>
        {children}
      </Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: 12,
    padding: 12,
    borderRadius: 12,
    backgroundColor: Colors.DarkCyanLighter,
  },
  words: { flex: 1, justifyContent: 'center', gap: 8 },
});
