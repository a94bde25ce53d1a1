import { StyleSheet } from 'react-native';

import { FullLoading, Heading, Text, Window } from '@/components';
import { BACK_BUTTON } from '@/components/headers/BackButton';
import { noticeText, t } from '@/i18n';

import { BilledTo } from './BilledTo';
import { LabelStatus } from './LabelStatus';
import { PaymentToBill } from './PaymentToBill';
import { type DetailCart } from './rules';

const TEXTS = 'screens.historyDetail.billing';

interface PaseModalProps {
  cart: Pick<DetailCart, 'status' | 'commission'>;
  visible: boolean;
  isInvoiced: boolean;
  /** Whom the fee is invoiced to. */
  rfc?: string | null;
  disabled: boolean;
  onPress: () => void;
  onClose: () => void;
}

/** The tag's issuer invoices what was recharged; only the fee is invoiced here. */
export function PaseModalComponent({
  cart,
  visible,
  isInvoiced,
  rfc,
  disabled,
  onPress,
  onClose,
}: PaseModalProps) {
  const title = t(`${TEXTS}.paseModal.title`);
  return (
    <Window visible={visible} label={title} onClose={onClose} style={styles.card}>
      <BACK_BUTTON closeIcon="close" size={28} style={styles.close} onPress={onClose} />
      <Heading centred>{title}</Heading>
      <Text predefined="Subhead" centred style={styles.legend}>
        {t(`${TEXTS}.paseModal.legend`)}
      </Text>
      <PaymentToBill {...noticeText(`${TEXTS}.paseModal.rechargePase`)} />
      {isInvoiced ? (
        <PaymentToBill
          title={t(`${TEXTS}.send`)}
          right={<LabelStatus status={cart.status} invoiceStatus="INVOICED" />}
          onPress={onPress}
        />
      ) : (
        <PaymentToBill
          {...noticeText(`${TEXTS}.paseModal.commission`)}
          right={`$${cart.commission}`}
          onPress={onPress}
        />
      )}
      <BilledTo rfc={rfc} centred />
      {disabled && <FullLoading white={0.25} />}
    </Window>
  );
}

const styles = StyleSheet.create({
  card: { paddingBottom: 8 },
  close: { alignSelf: 'flex-end' },
  legend: { marginTop: 8, marginBottom: 20 },
});
