import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components';
import { QRCode } from '@/components/QRCode';
import { TRANSACTION_STATUS } from '@/core/constants/transaction';
import { DATE_FORMATS, DateFormatter } from '@/core/facade';
import { t } from '@/i18n';
import { formatTag } from '@/screens/tags/public';
import { Colors } from '@/theme';

import { dated, type DetailCart, exitCode, isChargedBack, writeStay } from './rules';

const TEXTS = 'screens.historyDetail.header';
const CODE = 156;

const points = (amount: number) => `${amount} ${t('common.credits')}`;
/** Hours read the same in every language. */
const timeOf = (date?: string | null) =>
  date ? DateFormatter.init(date, DATE_FORMATS.TIME).format(false) : '--';

/** The one fact that matters most for this kind of cart. */
export function HeaderSuffix({ order }: { order: DetailCart }) {
  const { data, price, metadata, processorCharge, items } = order;
  if (isChargedBack(order)) return <Fact label={t(`${TEXTS}.chargeBy`)} value={points(processorCharge)} />;
  switch (items[0]?.type) {
    case 'PARKING_TRANSACTION':
      return <Visit order={order} />;
    case 'WALLET_RECHARGE':
    case 'OXXO_RECHARGE':
    case 'STP_RECHARGE':
      return (
        <Fact label={t(`${TEXTS}.prepaid.addedTitle`)} value={points(price + (metadata?.reward ?? 0))} />
      );
    case 'TAG_RECHARGE':
      return <Fact label="No. de tag" value={formatTag(data?.tag?.tagCode, data?.tag?.checkDigit)} />;
    case 'VALET':
      return <Fact label={t(`${TEXTS}.quillet.location`)} value={data?.parking?.name} />;
    case 'SUBSCRIPTION':
      return <Subscription order={order} />;
    default:
      return null;
  }
}

const Fact = ({ label, value }: { label: string; value?: string | null }) => (
  <View style={styles.fact}>
    <Text predefined="Subhead" style={styles.muted}>
      {label}
    </Text>
    <Text predefined="SubheadBold" style={styles.white}>
      {value}
    </Text>
  </View>
);

function Subscription({ order: { getSubById } }: { order: DetailCart }) {
  const { canceledAt, billingCycleStart } = getSubById ?? {};
  if (!canceledAt && !billingCycleStart) return null;
  return (
    <Text predefined="Subhead" style={[styles.white, styles.alone]}>
      {canceledAt
        ? t(`${TEXTS}.subscription.canceled`, { date: dated(canceledAt, DATE_FORMATS.FULL_DATE) })
        : t(`${TEXTS}.subscription.nextChargeLegend`, { date: dated(billingCycleStart, 'D') })}
    </Text>
  );
}

function Visit({ order }: { order: DetailCart }) {
  const [openedAt] = useState(() => Date.now());
  const { checkIn, checkOut } = order.items[0]?.metadata ?? {};
  const code = exitCode(order, openedAt);
  const noExit =
    order.status === TRANSACTION_STATUS.PAID_IN_CASHIER ? '--' : t(`${TEXTS}.parking.doesntApply`);
  const columns = [
    [t(`${TEXTS}.parking.entrance`), timeOf(checkIn)],
    [t(`${TEXTS}.parking.exit`), checkOut ? timeOf(checkOut) : noExit],
    [t(`${TEXTS}.parking.hours`), checkOut && checkIn ? writeStay(checkIn, checkOut) : noExit],
  ];
  return (
    <>
      <View style={styles.fact}>
        {columns.map(([label, value]) => (
          <View key={label} style={styles.column}>
            <Text predefined="Caption1" style={styles.muted}>
              {label}
            </Text>
            <Text predefined="SubheadBold" style={styles.white}>
              {value}
            </Text>
          </View>
        ))}
      </View>
      {!!code && (
        <View style={styles.exit}>
          <View style={styles.code}>
            <QRCode
              content={code}
              size={CODE}
              label={`${t('screens.parkingTransactionReceipt.ticket')} ${code}`}
            />
          </View>
          <Text predefined="Subhead" style={styles.white}>
            {code}
          </Text>
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  fact: { flexDirection: 'row', justifyContent: 'space-between', gap: 16, paddingTop: 16 },
  alone: { paddingTop: 16 },
  column: { minWidth: 70 },
  exit: {
    alignItems: 'center',
    gap: 8,
    marginTop: 16,
    paddingTop: 16,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: Colors.DarkGray,
  },
  code: { padding: 16, borderWidth: 1, borderColor: Colors.Divider, backgroundColor: Colors.White },
  white: { color: Colors.White },
  muted: { color: Colors.GrayTextBold },
});
