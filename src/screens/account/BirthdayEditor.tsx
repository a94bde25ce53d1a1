import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { DateField } from '@/components';
import { FormBody } from '@/components/FormBody';
import { beneathHeader } from '@/components/headers/beneathHeader';
import { track } from '@/core/telemetry/track';
import { readBirthday } from '@/core/profile';
import { t } from '@/i18n';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/theme';

import { type EditorProps } from './editor';
import { Message } from './Message';
import { SaveButton } from './SaveButton';

export function BirthdayEditor({ user, save, loading, message, fieldTitle }: EditorProps) {
  const [birthday, setBirthday] = useState(() => readBirthday(user.birthday));
  const [latest] = useState(() => new Date());
  return (
    <>
      <FormBody {...beneathHeader(styles.field)}>
        <DateField
          title={fieldTitle}
          pickerTitle={t('common.profile.birthday')}
          date={birthday}
          latest={latest}
          disabled={loading}
          onChange={(date) => {
            track('change birthday');
            setBirthday(date);
          }}
          onCancel={() => track('cancel birthday picker')}
        />
        <Message>{message}</Message>
      </FormBody>
      <SaveButton
        onPress={() => birthday && save({ birthday: birthday.toISOString() })}
        loading={loading}
        disabled={!birthday}
        cleverTapName="birthday"
      />
    </>
  );
}

const styles = StyleSheet.create({
  field: { paddingBottom: 20, paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT },
});
