import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { BACK_BUTTON } from '@/components/headers/BackButton';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { navigation, useBack } from '@/platform/navigation';
import { Colors } from '@/theme';

export interface PaymentAlertProps {
  componentId: string;
  onConfirm?: () => unknown;
  onCancel?: () => unknown;
}

interface AlertCardProps extends Pick<PaymentAlertProps, 'componentId' | 'onCancel'> {
  label: string;
  children: ReactNode;
}

/** The card that a payment waits behind. The only way out beside its own button is to cancel. */
export function AlertCard({ componentId, onCancel, label, children }: AlertCardProps) {
  const cancel = () => {
    onCancel?.();
    void navigation.dismissOverlay(componentId);
  };
  useBack(() => {
    cancel();
    return true;
  });
  return (
    <View style={styles.shade}>
      <View role="alertdialog" aria-modal aria-label={label} style={styles.card}>
        {children}
        <BACK_BUTTON closeIcon="close" size={24} inverse onPress={cancel} style={styles.close} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  shade: { flex: 1, justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  card: {
    marginHorizontal: MARGIN_HORIZONTAL_DEFAULT,
    padding: 20,
    paddingTop: 52,
    borderRadius: 12,
    backgroundColor: Colors.Background,
  },
  close: { position: 'absolute', top: 16, right: 16 },
});
