import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { useInsets } from '@/core/device';
import { Colors } from '@/theme';

/** The dark foot of a recharge: the card that pays, and what can be done. */
export function RechargePanel({ children }: { children: ReactNode }) {
  const { marginBottom } = useInsets();
  return <View style={[styles.panel, { paddingBottom: marginBottom }]}>{children}</View>;
}

const styles = StyleSheet.create({
  panel: {
    gap: 12,
    paddingTop: 20,
    paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: Colors.Black,
  },
});
