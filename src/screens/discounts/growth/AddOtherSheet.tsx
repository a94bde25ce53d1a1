import { StyleSheet, View } from 'react-native';

import { Button, Heading, Icon, Shade, TextInput, Touchable } from '@/components';
import { useInsets } from '@/core/device';
import { t } from '@/i18n';
import { dismissKeyboard } from '@/platform/keyboard';
import { MARGIN_HORIZONTAL_DEFAULT, MIDDLE, SIDE_BY_SIDE, useTheme } from '@/theme';

interface AddOtherSheetProps {
  text: string;
  onChangeText: (text: string) => void;
  onSend: () => void;
  onClose: () => void;
}

/** Takes an answer in the user's own words. */
export function AddOtherSheet({ text, onChangeText, onSend, onClose }: AddOtherSheetProps) {
  const { theme } = useTheme();
  const { marginBottom } = useInsets();

  const close = () => {
    dismissKeyboard();
    onClose();
  };
  return (
    <View style={[StyleSheet.absoluteFill, styles.screen]}>
      <Shade strength={0.4} close={close} />
      <View style={[styles.sheet, theme.common.screen, { paddingBottom: marginBottom }]}>
        <View style={styles.header}>
          <Touchable aria-label={t('common.close')} onPress={close} style={styles.close}>
            <Icon name="close" />
          </Touchable>
          <Heading>{t('growth.survey.response.OTHER')}</Heading>
        </View>
        <TextInput
          autoFocus
          numberOfLines={3}
          value={text}
          onChangeText={onChangeText}
          placeholder={t('growth.survey.placeholderOther')}
          returnKeyType="send"
          blurOnSubmit
          onSubmitEditing={() => text && onSend()}
        />
        <Button disabled={!text} onPress={onSend} style={styles.send}>
          {t('growth.survey.btn.send')}
        </Button>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { justifyContent: 'flex-end' },
  sheet: {
    paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT,
    paddingTop: 12,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
  },
  header: { ...SIDE_BY_SIDE, gap: 4, marginBottom: 12 },
  close: { width: 44, height: 44, marginLeft: -10, ...MIDDLE },
  send: { marginTop: 16 },
});
