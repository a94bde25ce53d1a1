import { StyleSheet, View } from 'react-native';

import wallet from '@/assets/pictures/wallet.svg';
import { Text } from '@/components';
import { Picture } from '@/components/Picture';
import { type PaymentMethod } from '@/core/store/transaction/cart';

import { PaymentMethodRender } from './PaymentMethodRender';

interface PayersProps {
  paymentMethod: Partial<PaymentMethod>;
  processorCharge?: number;
  walletCharge?: number;
  /** What the wallet is called here. */
  prepaid: string;
}

/** Who pays, beside "Pagando con:": the method, the wallet, or each its part. */
export const Payers = ({ paymentMethod, processorCharge = 0, walletCharge = 0, prepaid }: PayersProps) => (
  <>
    {(processorCharge > 0 || !walletCharge) && (
      <PaymentMethodRender paymentMethod={paymentMethod} renderAsCardRow />
    )}
    {walletCharge > 0 && (
      <View style={styles.wallet}>
        <Picture source={wallet} style={styles.icon} />
        <Text predefined="Headline" style={styles.name}>
          {prepaid}
        </Text>
      </View>
    )}
  </>
);

const styles = StyleSheet.create({
  wallet: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: 6 },
  name: { flexShrink: 1 },
  icon: { width: 22, height: 22 },
});
