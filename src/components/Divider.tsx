import { type StyleProp, View, type ViewStyle } from 'react-native';

import { Colors } from '@/theme';

export const Divider = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[{ height: 12, backgroundColor: Colors.Polar }, style]} />
);
