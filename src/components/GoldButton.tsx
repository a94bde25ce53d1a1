import { StyleSheet } from 'react-native';

import { Colors } from '@/theme';

import { Button, type ButtonProps } from './Button';

/** The button that leads to a Prime plan. */
export const GoldButton = (props: ButtonProps) => (
  <Button
    loadingProps={{ color: Colors.Black, otherColor: Colors.Prime }}
    {...props}
    style={[!props.disabled && styles.gold, props.style]}
    textStyle={!props.disabled && styles.label}
  />
);

const styles = StyleSheet.create({ gold: { backgroundColor: Colors.Prime }, label: { color: Colors.Black } });
