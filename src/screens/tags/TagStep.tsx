import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { DropDownPicker, Text, TextInput } from '@/components';
import { t } from '@/i18n';
import { dismissKeyboard } from '@/platform/keyboard';
import { CardInfo } from '@/screens/COMMON/CardInfo';
import { Colors } from '@/theme';

import { InfoTagOverlay } from './InfoTagOverlay';
import { DIGITS, needsAllDigits, TAG_PREFIX_OPTIONS } from './rules';

interface TagStepProps {
  componentId: string;
  formData: { prefix: string; tagCode: string };
  errs: { tagCode: boolean };
  onPrefixSelect: (prefix: string) => void;
  onTagCodeChange: (text: string) => void;
  cleverTapName: string | null;
}

const TEXTS = 'screens.addTag';

export function TagStep({
  componentId,
  formData: { prefix, tagCode },
  errs,
  onPrefixSelect,
  onTagCodeChange,
  cleverTapName,
}: TagStepProps) {
  const [infoShown, setInfoShown] = useState(false);
  return (
    <View style={styles.step}>
      <DropDownPicker
        componentId={componentId}
        mode="dropdown"
        options={TAG_PREFIX_OPTIONS}
        selected={prefix}
        onSelect={onPrefixSelect}
        title={t(`${TEXTS}.inputs.prefixTitle`)}
        placeholder={t(`${TEXTS}.inputs.prefixTitle`)}
        placeholderColor={Colors.PlaceHolder}
        maxDropdownHeight={220}
      />
      <TextInput
        title={t(`${TEXTS}.inputs.tagCodePlaceholder`)}
        placeholderColor={Colors.PlaceHolder}
        value={tagCode}
        onChangeText={onTagCodeChange}
        keyboardType="number-pad"
        autoCorrect={false}
        error={errs.tagCode}
        errorMessage={t(
          `${TEXTS}.inputs.errs.tagCode.${needsAllDigits(prefix) || tagCode.length > DIGITS ? 'invalidLengthCPFI_IMDM' : 'invalidLength005_006'}`,
        )}
        filled={tagCode.length === DIGITS}
        recordEventOnFilled
        recordEventOnEndSubmitting
        cleverTap={{ name: `${cleverTapName} code` }}
      />
      <Text
        predefined="link"
        onPress={() => {
          dismissKeyboard();
          setInfoShown(true);
        }}
        style={styles.link}
      >
        {t(`${TEXTS}.whereTag`)}
      </Text>
      <InfoCard />
      <InfoTagOverlay visible={infoShown} dissmiss={() => setInfoShown(false)} />
    </View>
  );
}

const InfoCard = () => (
  <CardInfo title={t(`${TEXTS}.modePrepaidMessage.title`)}>
    {t(`${TEXTS}.modePrepaidMessage.legend`)}
  </CardInfo>
);

const styles = StyleSheet.create({
  step: { gap: 24 },
  link: { alignSelf: 'flex-start' },
});
