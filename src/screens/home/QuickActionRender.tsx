import { type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Text, Touchable } from '@/components';
import { type TouchableProps } from '@/components/Touchable';
import { isNarrowScreen } from '@/core/device';
import { t } from '@/i18n';
import { Colors } from '@/theme';

import { type Action, type ActionFlags, ALL_ACTIONS } from './actionTable';

interface ActionTileProps extends Omit<TouchableProps, 'style'> {
  picture: ReactNode;
  label: string;
  dimmed?: boolean;
  wide?: boolean;
  style?: StyleProp<ViewStyle>;
}

export const ActionTile = ({ picture, label, dimmed, wide, style, ...press }: ActionTileProps) => (
  <Touchable {...press} style={[styles.tile, wide && styles.wide, style]}>
    <View style={styles.box}>
      <View style={dimmed && styles.dimmed}>{picture}</View>
    </View>
    <Text predefined="Caption1" color={dimmed && Colors.Gray} style={styles.label}>
      {label}
    </Text>
  </Touchable>
);

interface QuickActionRenderProps {
  qa: Action;
  cb: (qa: Action) => void;
  cleverTapName: string | null;
  featureFlags: ActionFlags;
  style?: StyleProp<ViewStyle>;
}

export function QuickActionRender({ qa, cb, cleverTapName, featureFlags, style }: QuickActionRenderProps) {
  const { Picture, analytics, onlyToFirebase, wide, ...action } = ALL_ACTIONS[qa];
  const disabled = action.disabled?.(featureFlags) ?? false;
  return (
    <ActionTile
      picture={<Picture width={wide ? 54 : 40} height={40} />}
      label={t(`screens.scanner.home.quickActions.${qa}`)}
      wide={wide}
      dimmed={disabled}
      disabled={disabled}
      featureFlagDisabled={action.featureDisabled?.(featureFlags)}
      featureFlagDisabledPress={action.featureDisabledPress}
      checkForRarivIrizozuro={action.notForBusiness}
      cleverTap={{ name: `${cleverTapName ?? ''}${analytics}`, registerOnClevertap: !onlyToFirebase }}
      onPress={() => cb(qa)}
      style={style}
    />
  );
}

/** Four tiles have to fit side by side. */
const INSET = isNarrowScreen ? 10 : 16;

const styles = StyleSheet.create({
  tile: { alignItems: 'center' },
  wide: { alignItems: 'stretch' },
  box: { alignItems: 'center', padding: INSET, borderRadius: 16, backgroundColor: Colors.Polar },
  dimmed: { opacity: 0.7 },
  label: { marginTop: 8, textAlign: 'center' },
});
