import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Disc, Icon, Text, Touchable } from '@/components';
import { readGender } from '@/core/profile';
import { t } from '@/i18n';
import { Colors } from '@/theme';

import { type EditorProps } from './editor';
import { EditorForm } from './EditorForm';
import { SaveButton } from './SaveButton';

const GENDER_OPTIONS = [
  { value: 'male', icon: 'face-man-outline' },
  { value: 'female', icon: 'face-woman-outline' },
  { value: 'other', icon: 'office-building-outline' },
] as const;

export function GenderEditor({ user, save, loading, message, fieldTitle }: EditorProps) {
  const [gender, setGender] = useState(user.gender ?? '');
  return (
    <>
      <EditorForm message={message}>
        <View role="radiogroup" aria-label={fieldTitle} style={styles.options}>
          {GENDER_OPTIONS.map(({ value, icon }) => {
            const chosen = readGender(gender) === value;
            return (
              <Touchable
                key={value}
                role="radio"
                aria-checked={chosen}
                disabled={loading}
                cleverTap={{ name: 'change gender pill', props: { gender: value } }}
                onPress={() => setGender(value)}
                style={styles.option}
              >
                <Disc size={80} color={chosen ? Colors.DarkCyan : Colors.Polar}>
                  <Icon name={icon} size={40} color={chosen ? Colors.White : Colors.PureBlack} />
                </Disc>
                <Text predefined="SubheadBold">{t(`common.profile.gender.${value}`)}</Text>
              </Touchable>
            );
          })}
        </View>
      </EditorForm>
      <SaveButton
        onPress={() => save({ gender })}
        loading={loading}
        disabled={!gender}
        cleverTapName="gender"
      />
    </>
  );
}

const styles = StyleSheet.create({
  options: { flexDirection: 'row', justifyContent: 'space-around' },
  option: { alignItems: 'center', gap: 8, minWidth: 96 },
});
