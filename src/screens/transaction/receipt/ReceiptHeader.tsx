import { StyleSheet, View } from 'react-native';

import paymentFailed from '@/assets/pictures/paymentFailed.svg';
import { Text } from '@/components';
import { Icon } from '@/components/Icon';
import { QRCode } from '@/components/QRCode';
import { DATE_FORMATS, DateFormatter, isTransactionPaymentPending } from '@/core/facade';
import { type Cart } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
import { ReceiptBand } from '@/screens/COMMON/ReceiptBand';
import { Colors } from '@/theme';

import { isDigitalTicket, isWaitingToLeave, ticketOf } from './receiptRules';

const TEXTS = 'screens.parkingTransactionReceipt';
const CODE = 156;

interface ReceiptHeaderProps {
  receipt: Cart;
  close(): void;
  insets: { top: number };
}

export function RECEIPT_HEADER({ receipt, close, insets }: ReceiptHeaderProps) {
  const { ticket, beforeOut } = ticketOf(receipt);
  const isPending = isTransactionPaymentPending(receipt);
  const isDigital = isDigitalTicket(receipt);
  return (
    <ReceiptBand
      {...{ close, insets }}
      title={t(isPending ? `${TEXTS}.titlePaymentPending` : `${TEXTS}.title`)}
      titleType={isPending ? 'Title2' : 'LargeTitle'}
      picture={isDigital ? null : isPending ? paymentFailed : undefined}
      code={
        isDigital && (
          <View style={styles.code}>
            {!!ticket && <QRCode content={ticket} size={CODE} label={`${t(`${TEXTS}.ticket`)} ${ticket}`} />}
          </View>
        )
      }
    >
      {!!beforeOut && (!isDigital || isWaitingToLeave(receipt)) && (
        <View style={[styles.tag, isDigital && styles.centredTag]}>
          <Icon name="timer-outline" size={18} color={Colors.White} />
          <Text predefined="SubheadBold" style={styles.white}>
            {t(`${TEXTS}.graceTime`, { time: DateFormatter.init(beforeOut, DATE_FORMATS.TIME).format() })}
          </Text>
        </View>
      )}
    </ReceiptBand>
  );
}

const styles = StyleSheet.create({
  code: {
    alignSelf: 'center',
    minWidth: CODE + 32,
    minHeight: CODE + 32,
    padding: 16,
    borderRadius: 16,
    backgroundColor: Colors.White,
  },
  white: { color: Colors.White },
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 8,
    marginTop: 16,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 20,
    backgroundColor: Colors.ZuvelBlack,
  },
  centredTag: { alignSelf: 'center' },
});
