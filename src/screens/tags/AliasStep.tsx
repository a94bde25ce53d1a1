import { StyleSheet, View } from 'react-native';

import { Text, TextInput } from '@/components';
import { t } from '@/i18n';
import { Colors } from '@/theme';

interface AliasStepProps {
  formData: { alias: string };
  onAliasChange: (alias: string) => void;
  cleverTapName: string | null;
}

const LONGEST = 20;

export const AliasStep = ({ formData: { alias }, onAliasChange, cleverTapName }: AliasStepProps) => (
  <View>
    <TextInput
      autoFocus
      title={t('screens.addTag.inputs.nameTitle')}
      placeholder={t('screens.addTag.inputs.aliasTitle')}
      showPlaceholder={!alias}
      value={alias}
      onChangeText={onAliasChange}
      removeSpecialChars
      autoCorrect={false}
      maxLength={LONGEST}
      filled={alias.length > 0}
      recordEventOnFilled
      recordEventOnEndSubmitting
      cleverTap={{ name: `${cleverTapName} alias` }}
    />
    <Text predefined="Footnote" style={styles.counter}>{`${alias.length}/${LONGEST}`}</Text>
  </View>
);

const styles = StyleSheet.create({
  counter: { marginTop: 6, textAlign: 'right', color: Colors.BlackText },
});
