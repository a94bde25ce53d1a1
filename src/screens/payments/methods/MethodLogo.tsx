import { StyleSheet, View } from 'react-native';

import { Text } from '@/components';
import { Icon } from '@/components/Icon';
import { DEFAULT_PAYMENT_METHODS } from '@/core/store/payments/actions';

const { APPLE_PAY, PAY_PAL, MERCADO_PAGO } = DEFAULT_PAYMENT_METHODS;

const BLACK = '#0E0E0E';

interface MethodLogoProps {
  type: string;
  size?: number;
  /** One colour for the whole mark, in place of its own. */
  color?: string;
}

/** The word mark of a provider, for methods that have no card to show. */
export function MethodLogo({ type, size = 18, color }: MethodLogoProps) {
  const letters = [styles.letters, { fontSize: size, lineHeight: 1.4 * size, color: color ?? BLACK }];
  if (type === APPLE_PAY)
    return (
      <View role="img" aria-label="Apple Pay" style={styles.mark}>
        <Icon name="apple" size={1.1 * size} color={color ?? BLACK} />
        <Text style={letters}>Pay</Text>
      </View>
    );
  if (type === PAY_PAL)
    return (
      <Text aria-label="PayPal" style={[letters, styles.slanted, { color: color ?? '#003087' }]}>
        Pay<Text style={[letters, styles.slanted, { color: color ?? '#0070BA' }]}>Pal</Text>
      </Text>
    );
  if (type === MERCADO_PAGO)
    return (
      <View role="img" aria-label="Mercado Pago" style={styles.mark}>
        <Icon name="handshake" size={1.1 * size} color={color ?? '#009EE3'} />
        <Text style={[letters, styles.long, { fontSize: 0.7 * size, color: color ?? '#2D3277' }]}>
          mercado pago
        </Text>
      </View>
    );
  return null;
}

const styles = StyleSheet.create({
  mark: { flexDirection: 'row', alignItems: 'center' },
  letters: { fontWeight: '600', letterSpacing: -0.3 },
  slanted: { fontStyle: 'italic', fontWeight: '800' },
  long: { marginLeft: 3, letterSpacing: -0.4 },
});
