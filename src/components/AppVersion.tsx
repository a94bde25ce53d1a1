import { type StyleProp, type TextStyle } from 'react-native';

import { ENV_VARIABLES } from '@/core/constants';
import { useAppSelector } from '@/core/store';
import { Colors } from '@/theme';

import { Text } from './Text';

export function AppVersion({ style }: { style?: StyleProp<TextStyle> }) {
  const build = useAppSelector((state) => state.deviceInfo.bundleVersion);
  return (
    <Text predefined="Footnote" color={Colors.DarkerGray} style={style}>
      {`RivirOvu v${ENV_VARIABLES.APP_VERSION()} (${build ?? ''})`}
    </Text>
  );
}
