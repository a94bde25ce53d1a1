import { type StyleProp, View, type ViewStyle } from 'react-native';

import { t } from '@/i18n';
import { Colors } from '@/theme';

import { useTracked } from '../analytics';
import { Icon } from '../Icon';
import { type TouchableProps } from '../Touchable';
import {
  CLEVERTAP_PROPS,
  controlAnalytics,
  type HeaderReports,
  helpArgument,
  type HelpArgument,
  openSupport,
} from './actions';
import { DiscButton } from './DiscButton';

export interface HelpButtonProps
  extends HeaderReports, Omit<TouchableProps, 'onPress' | 'cleverTap' | 'children'> {
  componentId?: string;
  /** Called instead of opening the support screen. */
  helpCB?: (argument: HelpArgument) => void;
  isOverlay?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

export function HELP_BUTTON({
  componentId = '',
  helpCB,
  isOverlay = false,
  containerStyle,
  cleverTapProps = CLEVERTAP_PROPS,
  tracked,
  ...rest
}: HelpButtonProps) {
  const analytics = useTracked(tracked, cleverTapProps);
  const help = () => {
    const argument = helpArgument(analytics);
    if (helpCB) helpCB(argument);
    else openSupport(componentId, isOverlay, argument);
  };
  return (
    <View style={containerStyle}>
      <DiscButton
        aria-label={t('common.help')}
        {...rest}
        cleverTap={controlAnalytics(analytics, 'help button')}
        onPress={help}
      >
        <Icon family="MaterialIcons" name="headset-mic" size={20} color={Colors.DarkCyan} />
      </DiscButton>
    </View>
  );
}
