import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Loading, Text } from '@/components';
import { Row } from '@/components/Row';
import { RowArrow } from '@/components/RowArrow';
import { showFeatureDisabled } from '@/core/dialogs';
import { t } from '@/i18n';
import { Colors, MARGIN_HORIZONTAL_DEFAULT, useTheme } from '@/theme';

interface FieldRowProps {
  label: string;
  value: string;
  /** An empty one asks to be completed. */
  required?: boolean;
  completed: boolean;
  /** Shows under the value. */
  footer?: ReactNode;
  /** Looks as if it led somewhere; a press always does. */
  active: boolean;
  last?: boolean;
  cleverTapName: string;
  onPress: () => void;
}

/** One field of the profile; it leads to its editor. */
export function FieldRow({
  label,
  value,
  required,
  completed,
  footer,
  active,
  last,
  cleverTapName,
  onPress,
}: FieldRowProps) {
  const { theme } = useTheme();
  const isMissing = required && !completed;
  const valueColor = (!active && Colors.Gray) || (isMissing && Colors.DarkCyan) || theme.text.Body.color;
  return (
    <Row cleverTap={{ name: cleverTapName }} onPress={onPress} style={[styles.row, last && styles.last]}>
      <Text style={styles.label}>{label}</Text>
      <View style={styles.words}>
        <Text
          predefined="Subhead"
          occluded={completed}
          // An address has no place to break.
          numberOfLines={value.includes(' ') ? 2 : 1}
          adjustsFontSizeToFit
          minimumFontScale={11 / 14}
          style={[styles.value, { color: valueColor }]}
        >
          {isMissing ? t('screens.profile.completeFieldLegend') : value}
        </Text>
        {footer}
      </View>
      {active ? <RowArrow /> : <View style={styles.noIcon} />}
    </Row>
  );
}

interface LinkAccountRowProps {
  kind: 'APPLE' | 'GOOGLE';
  logo: ReactNode;
  linked: boolean;
  linking: boolean;
  active: boolean;
  last?: boolean;
  cleverTapName: string;
  onPress: () => void;
}

/** Whether an account of another service opens this one too, and the way to make it so. */
export function LinkAccountRow({
  kind,
  logo,
  linked,
  linking,
  active,
  last,
  cleverTapName,
  onPress,
}: LinkAccountRowProps) {
  const words = t(`common.profile.socialAccounts.${kind}.${linked ? 'linked' : 'link'}`);
  return (
    <Row
      disabled={linked || linking}
      featureFlagDisabled={!active}
      featureFlagDisabledPress={() =>
        showFeatureDisabled({ title: 'profile.linkAccount.title', legend: 'profile.linkAccount.legend' })
      }
      cleverTap={{ name: cleverTapName }}
      onPress={onPress}
      style={[styles.row, last && styles.last, !active && !linked && styles.off]}
    >
      {logo}
      {linking && <Loading size={20} />}
      <Text numberOfLines={2} style={styles.label}>
        {linking ? t('common.profile.socialAccounts.linking') : words}
      </Text>
      {!linked && !linking && active && <RowArrow />}
    </Row>
  );
}

const styles = StyleSheet.create({
  row: { paddingVertical: 8, marginHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  last: { borderBottomWidth: 0 },
  label: { flex: 1 },
  // An address is kept whole for as long as it can; the label breaks between its words.
  words: { flexShrink: 1, maxWidth: '60%', alignItems: 'flex-end' },
  value: { textAlign: 'right' },
  noIcon: { width: 0 },
  off: { opacity: 0.7 },
});
