import { type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { DIALOG_BORDER_VALUE } from '@/core/dialogs';
import { useTheme } from '@/theme';

interface DialogCardProps extends Pick<ViewProps, 'role'> {
  /** What a screen reader calls the dialog. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The card of a dialog, in the middle of whatever it lies over. */
export const DialogCard = ({ role = 'alertdialog', label, style, children }: DialogCardProps) => (
  <View
    role={role}
    aria-modal
    aria-label={label}
    style={[styles.card, useTheme().theme.common.screen, style]}
  >
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: {
    marginVertical: 'auto',
    marginHorizontal: MARGIN_HORIZONTAL_DEFAULT,
    padding: 20,
    borderRadius: DIALOG_BORDER_VALUE,
    maxHeight: '90%',
    overflow: 'hidden',
  },
});
