import { StyleSheet } from 'react-native';

import { Text } from '@/components';
import { type KitTextProps } from '@/components/Text';
import { t } from '@/i18n';
import { Colors } from '@/theme';

interface BilledToProps extends KitTextProps {
  /** None where the press makes no invoice. */
  rfc?: string | null;
}

/** For whom the press beside it makes a tax invoice, which nothing takes back. */
export const BilledTo = ({ rfc, style }: BilledToProps) =>
  !!rfc && (
    <Text predefined="Footnote" style={[styles.text, style]}>
      {t('screens.historyDetail.billing.billedTo', { rfc })}
    </Text>
  );

const styles = StyleSheet.create({ text: { color: Colors.BlackText } });
