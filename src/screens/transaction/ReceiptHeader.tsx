import { StyleSheet, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

import paymentFailed from '@/assets/pictures/paymentFailed.svg';
import successSignal from '@/assets/pictures/successSignal.svg';
import { Text } from '@/components';
import { BACK_BUTTON } from '@/components/headers/BackButton';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { QRCode } from '@/components/QRCode';
import { DATE_FORMATS, DateFormatter, isTransactionPaymentPending } from '@/core/facade';
import { type Cart } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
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
    <View style={[styles.band, { paddingTop: insets.top + 12 }]}>
      <Animated.View entering={FadeIn.duration(300).delay(300)}>
        <BACK_BUTTON closeIcon="close" onPress={close} style={styles.close} />
        {isDigital && (
          <View style={styles.code}>
            {!!ticket && <QRCode content={ticket} size={CODE} label={`${t(`${TEXTS}.ticket`)} ${ticket}`} />}
          </View>
        )}
        <View style={styles.titles}>
          <Text
            role="heading"
            predefined={isPending ? 'Title2' : 'LargeTitle'}
            style={[styles.title, isDigital && styles.centred]}
          >
            {t(isPending ? `${TEXTS}.titlePaymentPending` : `${TEXTS}.title`)}
          </Text>
          {!isDigital && (
            <Picture source={isPending ? paymentFailed : successSignal} style={styles.picture} />
          )}
        </View>
        {!!beforeOut && (!isDigital || isWaitingToLeave(receipt)) && (
          <View style={[styles.tag, isDigital && styles.centredTag]}>
            <Icon name="timer-outline" size={18} color={Colors.White} />
            <Text predefined="SubheadBold" style={styles.white}>
              {t(`${TEXTS}.graceTime`, { time: DateFormatter.init(beforeOut, DATE_FORMATS.TIME).format() })}
            </Text>
          </View>
        )}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { paddingHorizontal: 20, paddingBottom: 24, backgroundColor: Colors.darkGreen },
  close: { alignSelf: 'flex-start' },
  code: {
    alignSelf: 'center',
    minWidth: CODE + 32,
    minHeight: CODE + 32,
    padding: 16,
    borderRadius: 16,
    backgroundColor: Colors.White,
  },
  titles: { flexDirection: 'row', alignItems: 'center', gap: 16, marginTop: 20 },
  title: { flex: 1, color: Colors.White },
  white: { color: Colors.White },
  centred: { textAlign: 'center' },
  picture: { width: 64, height: 64 },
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
