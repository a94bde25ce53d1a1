import { type StyleProp, View, type ViewStyle } from 'react-native';

import { Text } from '@/components';
import { Colors } from '@/theme';

interface TagLabelProps {
  name?: string | null;
  /** As `formatTag` writes it. */
  code?: string;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

export const TagLabel = ({ name, code, color, style }: TagLabelProps) => (
  <View style={style}>
    <Text predefined="Headline" numberOfLines={1} color={color}>
      {name || code}
    </Text>
    {!!name && (
      <Text predefined="Subhead" numberOfLines={1} color={color ?? Colors.BlackText}>
        {code}
      </Text>
    )}
  </View>
);
