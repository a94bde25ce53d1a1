import { type StyleProp, View, type ViewStyle } from 'react-native';

import { useScreenName } from '@/core/telemetry/screenName';
import { t } from '@/i18n';
import { Colors } from '@/theme';

import { Icon } from '../Icon';
import { type TouchableProps } from '../Touchable';
import { type HelpArgument, openSupport } from './actions';
import { DiscButton } from './DiscButton';

export interface HelpButtonProps extends Omit<TouchableProps, 'onPress' | 'cleverTap' | 'children'> {
  componentId?: string;
  /** Called instead of opening the support screen. */
  helpCB?: (argument: HelpArgument) => void;
  isOverlay?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** Reports presses, and tells the support where they came from, under the screen's analytics name. */
  tracked?: boolean;
}

export function HELP_BUTTON({
  componentId = '',
  helpCB,
  isOverlay = false,
  containerStyle,
  tracked,
  ...rest
}: HelpButtonProps) {
  const name = useScreenName();
  const help = () => {
    const argument = tracked && name ? { from: name } : {};
    if (helpCB) helpCB(argument);
    else openSupport(componentId, isOverlay, argument);
  };
  return (
    <View style={containerStyle}>
      <DiscButton
        aria-label={t('common.help')}
        {...rest}
        cleverTap={tracked ? { control: 'help button' } : undefined}
        onPress={help}
      >
        <Icon family="MaterialIcons" name="headset-mic" size={20} color={Colors.DarkCyan} />
      </DiscButton>
    </View>
  );
}
