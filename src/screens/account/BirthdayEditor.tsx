import { useState } from 'react';

import { DateField } from '@/components';
import { readBirthday } from '@/core/profile';
import { track } from '@/core/telemetry/track';
import { t } from '@/i18n';

import { type EditorProps } from './editor';
import { EditorForm } from './EditorForm';
import { SaveButton } from './SaveButton';

export function BirthdayEditor({ user, save, loading, message, fieldTitle }: EditorProps) {
  const [birthday, setBirthday] = useState(() => readBirthday(user.birthday));
  const [latest] = useState(() => new Date());
  return (
    <>
      <EditorForm message={message}>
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
      </EditorForm>
      <SaveButton
        onPress={() => birthday && save({ birthday: birthday.toISOString() })}
        loading={loading}
        disabled={!birthday}
        cleverTapName="birthday"
      />
    </>
  );
}
