import { type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { DialogCard } from '@/components/DialogCard';
import { BACK_BUTTON } from '@/components/headers/BackButton';
import { Shade } from '@/components/Shade';
import { navigation, useBack } from '@/platform/navigation';

export interface PaymentAlertProps {
  componentId: string;
  onConfirm?: () => unknown;
  onCancel?: () => unknown;
}

interface AlertCardProps extends Pick<PaymentAlertProps, 'componentId' | 'onCancel'> {
  label: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A card that asks the user to confirm a payment. Closing the card cancels the payment. */
export function AlertCard({ componentId, onCancel, label, style, children }: AlertCardProps) {
  const cancel = () => {
    onCancel?.();
    void navigation.dismissOverlay(componentId);
  };
  useBack(cancel);
  return (
    <>
      <Shade strength={0.5} />
      <DialogCard label={label} style={[styles.card, style]}>
        {children}
        <BACK_BUTTON
          closeIcon="close"
          size={24}
          sizeIcon={20}
          inverse
          onPress={cancel}
          style={styles.close}
        />
      </DialogCard>
    </>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 52 },
  close: { position: 'absolute', top: 16, right: 16 },
});
