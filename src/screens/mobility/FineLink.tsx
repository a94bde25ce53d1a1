import { StyleSheet, View } from 'react-native';

import { Row, RowArrow, Text } from '@/components';
import { Colors, FILL, type Theme } from '@/theme';

interface FineLinkProps {
  title: string;
  number: number;
  onPress: () => void;
  disabled?: boolean;
  theme: Theme;
}

export const FineLink = ({ title, number, onPress, disabled, theme }: FineLinkProps) => (
  <Row onPress={onPress} disabled={disabled}>
    <Text style={FILL}>{title}</Text>
    <View style={styles.count}>
      <Text predefined="Footnote" color={Colors.White}>
        {number}
      </Text>
    </View>
    <RowArrow size={theme.text.Body.fontSize} color={theme.text.Body.color} />
  </Row>
);

const styles = StyleSheet.create({
  count: {
    minWidth: 40,
    alignItems: 'center',
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 12,
    backgroundColor: Colors.Black,
  },
});
