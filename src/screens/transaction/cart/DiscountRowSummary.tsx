import { type StyleProp, type TextStyle } from 'react-native';

import { Text } from '@/components';
import { hasText, t } from '@/i18n';
import { type TextVariant } from '@/theme';

const LABELS = 'screens.parkingTransaction.summary.discount';

interface DiscountRowSummaryProps {
  discountType?: string | null;
  style?: StyleProp<TextStyle>;
  predefined?: TextVariant;
}

/** What kind of discount was applied, in one word. */
export function DiscountRowSummary({ discountType, style, predefined = 'Body' }: DiscountRowSummaryProps) {
  const label = `${LABELS}.${discountType}`;
  return (
    <Text predefined={predefined} style={style}>
      {t(hasText(label) ? label : `${LABELS}.default`)}
    </Text>
  );
}
