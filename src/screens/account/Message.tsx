import { StyleSheet } from 'react-native';

import { Text } from '@/components';

/** The opener's word about the field, under it. */
export const Message = ({ children }: { children: string }) =>
  !!children && (
    <Text predefined="Subhead" style={styles.message}>
      {children}
    </Text>
  );

const styles = StyleSheet.create({ message: { marginTop: 16 } });
