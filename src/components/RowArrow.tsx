import { type ColorValue } from 'react-native';

import { Colors } from '@/theme';

import { Icon } from './Icon';

interface RowArrowProps {
  size?: number;
  color?: ColorValue;
}

/** Says that a row leads on. Its point ends where the row's words and buttons do, not a third of its width before. */
export const RowArrow = ({ size = 24, color = Colors.DarkGray }: RowArrowProps) => (
  <Icon name="chevron-right" size={size} color={color} style={{ marginRight: -size / 3 }} />
);
