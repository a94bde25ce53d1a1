import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { DateField } from '@/components';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { track } from '@/core/telemetry/track';
import { readBirthday } from '@/core/profile';
import { t } from '@/i18n';

import { type EditorProps } from './editor';
import { Message } from './Message';
import { SaveButton } from './SaveButton';

export function BirthdayEditor({ user, save, loading, message, fieldTitle, isOverlay }: EditorProps) {
  const [birthday, setBirthday] = useState(() => readBirthday(user.birthday));
  const [latest] = useState(() => new Date());
  return (
    <>
      <View style={styles.field}>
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
      </View>
      <SaveButton
        onPress={() => birthday && save({ birthday: birthday.toISOString() })}
        loading={loading}
        disabled={!birthday}
        cleverTapName="birthday"
        isOverlay={isOverlay}
      />
    </>
  );
}

const styles = StyleSheet.create({ field: { flex: 1, marginHorizontal: MARGIN_HORIZONTAL_DEFAULT } });
