import { StyleSheet, View } from 'react-native';

import { Row, RowArrow, Text } from '@/components';
import { t } from '@/i18n';
import { Colors, FILL } from '@/theme';

type AmountRechargeProps = {
  onPress: () => unknown;
  freeComision: boolean;
  /** The user may recharge this tag at all. */
  canRechargeGeneral: boolean;
  /** A cart is being made. */
  loading: boolean;
} & (
  | { isDefault: true; rechargeAmount: number }
  | { isDefault?: false; rechargeAmount: { amount: number; canRecharge: boolean } }
);

/** An amount that this tag can't take is gray, and a press on it says why. */
export function AmountRecharge(props: AmountRechargeProps) {
  const { onPress, freeComision, canRechargeGeneral, loading } = props;
  const { amount, canRecharge } = props.isDefault
    ? { amount: props.rechargeAmount, canRecharge: true }
    : props.rechargeAmount;
  return (
    <Row
      disabled={!canRechargeGeneral || loading}
      cleverTap={{ name: 'Tag recharge amount', props: { amount }, registerOnClevertap: true }}
      onPress={onPress}
      style={styles.row}
    >
      <Text
        predefined="Headline"
        color={!(canRechargeGeneral && canRecharge) && Colors.DarkGray}
        style={FILL}
      >
        ${amount}
      </Text>
      {freeComision && (
        <View style={styles.pill}>
          <Text predefined="Caption2Bold" color="#2F6B00">
            {t('screens.rechargeTag.freeCommission.noCommissionTag')}
          </Text>
        </View>
      )}
      <RowArrow />
    </Row>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8, minHeight: 57 },
  pill: { paddingHorizontal: 8, paddingVertical: 4, borderRadius: 100, backgroundColor: Colors.TagGreen },
});
