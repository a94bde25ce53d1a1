import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components';
import { type KitTextProps } from '@/components/Text';
import { type AmountFormat, writeAmount } from '@/core/facade';
import { type t as translate } from '@/i18n';
import { Colors } from '@/theme';

import { MobilityItemConceptRender, MobilityItemPriceRender } from './cells';
import { type MobilityCartRecord, planFor, splitOf } from './rules';

interface MobilityCartRenderProps {
  cart: MobilityCartRecord;
  monthsSelected?: number;
  t: typeof translate;
  currNoSignFormatter: AmountFormat;
  componentId: string;
}

export function MobilityCartRender({
  cart,
  monthsSelected = 1,
  t,
  currNoSignFormatter,
  componentId,
}: MobilityCartRenderProps) {
  const { subtotal, commission, items } = cart;
  const { cardCharge, walletCharge } = splitOf(cart);
  const { total, monthlyPayment } = planFor(cart, monthsSelected);
  const isDeferred = monthsSelected > 1;
  return (
    <View style={styles.lines}>
      {items.map((item) => (
        <View key={item.id} style={styles.line}>
          <MobilityItemConceptRender item={item} componentId={componentId} />
          <MobilityItemPriceRender item={item} currFormatter={currNoSignFormatter} />
        </View>
      ))}
      <View style={styles.rule} />
      <Line label="Subtotal" predefined="Headline">
        {writeAmount(subtotal)}
      </Line>
      {isDeferred && (
        <Line label={t('screens.mobilityCart.monthsCharge')}>{writeAmount(total - cardCharge)}</Line>
      )}
      <Line label={t('screens.mobilityCart.commission')}>{writeAmount(commission)}</Line>
      {walletCharge > 0 && (
        <Line label={t('screens.mobilityCart.prepaid')} color={Colors.Green}>
          {`-${writeAmount(walletCharge)}`}
        </Line>
      )}
      <View style={styles.rule} />
      <Line label="Total" predefined="Headline">
        {writeAmount(total)}
      </Line>
      {isDeferred && (
        <Line label={t('screens.mobilityCart.paymentCard.months.multiple.title', { months: monthsSelected })}>
          {writeAmount(monthlyPayment)}
        </Line>
      )}
    </View>
  );
}

interface LineProps extends Pick<KitTextProps, 'predefined'> {
  label: string;
  color?: string;
  children: ReactNode;
}

const Line = ({ label, color, predefined, children }: LineProps) => (
  <View style={styles.line}>
    <Text predefined={predefined} color={color} style={styles.label}>
      {label}
    </Text>
    <Text predefined={predefined} color={color}>
      {children}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  lines: { gap: 12 },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 16 },
  label: { flexShrink: 1 },
  rule: { height: StyleSheet.hairlineWidth, backgroundColor: Colors.borderColor },
});
