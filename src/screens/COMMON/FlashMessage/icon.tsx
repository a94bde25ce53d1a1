import { type ImageStyle, type StyleProp, View } from 'react-native';

import { Icon, type IconName } from '@/components/Icon';
import { Colors } from '@/theme';

const GLYPHS: Partial<Record<string, IconName>> = {
  success: 'check-circle-outline',
  info: 'information-outline',
  warning: 'alert-outline',
  danger: 'alert-circle-outline',
};

/** The picture of a message type; other names have none. */
export function renderFlashMessageIcon(name = 'success', style?: StyleProp<ImageStyle>) {
  const glyph = GLYPHS[name];
  return glyph ? (
    <View style={style}>
      <Icon name={glyph} size={21} color={Colors.White} />
    </View>
  ) : null;
}
