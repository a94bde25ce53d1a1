import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { t } from '@/i18n';
import { Colors } from '@/theme';

import { Icon } from '../Icon';
import { Touchable, type TouchableProps } from '../Touchable';
import {
  CLEVERTAP_PROPS,
  type HeaderAnalytics,
  helpArgument,
  type HelpArgument,
  named,
  openSupport,
} from './actions';

export interface HelpButtonProps extends Omit<TouchableProps, 'onPress' | 'cleverTap' | 'children'> {
  componentId?: string;
  /** Replaces the way to the support screen. */
  helpCB?: (argument: HelpArgument) => void;
  isOverlay?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  cleverTapProps?: HeaderAnalytics;
}

export function HELP_BUTTON({
  componentId = '',
  helpCB,
  isOverlay = false,
  containerStyle,
  cleverTapProps = CLEVERTAP_PROPS,
  style,
  ...rest
}: HelpButtonProps) {
  const help = () => {
    const argument = helpArgument(cleverTapProps);
    if (helpCB) helpCB(argument);
    else openSupport(componentId, isOverlay, argument);
  };
  return (
    <View style={containerStyle}>
      <Touchable
        aria-label={t('common.help')}
        {...rest}
        cleverTap={named(cleverTapProps, 'help button')}
        onPress={help}
        style={[styles.reach, style]}
      >
        <View style={styles.disc}>
          <Icon family="MaterialIcons" name="headset-mic" size={20} color={Colors.DarkCyan} />
        </View>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  reach: { padding: 8, margin: -8 },
  disc: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.DarkCyanLighter,
  },
});
