import { type ReactNode } from 'react';
import { View } from 'react-native';

import { Icon } from '@/components/Icon';
import { Row } from '@/components/Row';
import { type TouchableProps } from '@/components/Touchable';
import { Colors, FILL } from '@/theme';

interface RadioRowProps extends Pick<TouchableProps, 'onPress' | 'disabled' | 'cleverTap'> {
  checked: boolean;
  children: ReactNode;
  /** Takes the place of the mark. */
  right?: ReactNode;
}

export const RadioRow = ({ checked, children, right, ...press }: RadioRowProps) => (
  <Row {...press} role="radio" aria-checked={checked}>
    <View style={FILL}>{children}</View>
    {right || (
      <Icon
        name={checked ? 'check-circle' : 'checkbox-blank-circle-outline'}
        size={24}
        color={checked ? Colors.DarkCyan : Colors.Gray}
      />
    )}
  </Row>
);
