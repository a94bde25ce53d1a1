import { type ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { FormBody, Text } from '@/components';
import { beneathHeader } from '@/components/headers/beneathHeader';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/theme';

const Message = ({ children }: { children: string }) => (
  <Text predefined="Subhead" style={styles.message}>
    {children}
  </Text>
);

export const EditorForm = ({ message, children }: { message?: string; children: ReactNode }) => (
  <FormBody {...beneathHeader(styles.form)}>
    {children}
    {!!message && <Message>{message}</Message>}
  </FormBody>
);

const styles = StyleSheet.create({
  form: { paddingBottom: 20, paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  message: { marginTop: 16 },
});
