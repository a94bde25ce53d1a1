import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Touchable, type TouchableProps } from '@/components/Touchable';
import { Icon } from '@/components/Icon';
import { Colors } from '@/theme';

interface RadioRowProps extends Pick<TouchableProps, 'onPress' | 'disabled' | 'cleverTap'> {
  checked: boolean;
  children: ReactNode;
  /** Takes the place of the mark. */
  right?: ReactNode;
}

/** One of several choices in a list. */
export const RadioRow = ({ checked, children, right, ...press }: RadioRowProps) => (
  <Touchable {...press} role="radio" aria-checked={checked} style={styles.row}>
    <View style={styles.label}>{children}</View>
    {right || (
      <Icon
        name={checked ? 'check-circle' : 'checkbox-blank-circle-outline'}
        size={24}
        color={checked ? Colors.DarkCyan : Colors.Gray}
      />
    )}
  </Touchable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Colors.borderColor,
  },
  label: { flex: 1 },
});
