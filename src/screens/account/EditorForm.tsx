import { type ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { Text } from '@/components';
import { FormBody } from '@/components/FormBody';
import { beneathHeader } from '@/components/headers/beneathHeader';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/theme';

/** What an editor asks for, and under it the opener's word about the field. */
export const EditorForm = ({ message, children }: { message?: string; children: ReactNode }) => (
  <FormBody {...beneathHeader(styles.form)}>
    {children}
    {!!message && (
      <Text predefined="Subhead" style={styles.message}>
        {message}
      </Text>
    )}
  </FormBody>
);

const styles = StyleSheet.create({
  form: { paddingBottom: 20, paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  message: { marginTop: 16 },
});
