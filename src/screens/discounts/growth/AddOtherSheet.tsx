import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { Button, Text, TextInput, Touchable } from '@/components';
import { Icon } from '@/components/Icon';
import { Shade } from '@/components/Shade';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { useInsets, useKeyboardHeight } from '@/core/device';
import { t } from '@/i18n';
import { dismissKeyboard } from '@/platform/keyboard';
import { navigation } from '@/platform/navigation';
import { useTheme } from '@/theme';

const ABOVE_KEYBOARD = 42;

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
  const keyboardHeight = useKeyboardHeight();
  const [{ bottomTabsHeight }] = useState(() => navigation.constants());
  const room = useSharedValue(0);
  useEffect(() => {
    room.value = keyboardHeight
      ? withTiming(keyboardHeight - bottomTabsHeight + ABOVE_KEYBOARD, { duration: 200 })
      : withTiming(0, { duration: 50 });
  }, [bottomTabsHeight, keyboardHeight, room]);
  const spacer = useAnimatedStyle(() => ({ height: room.value }));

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
          <Text role="heading" predefined="Title3">
            {t('growth.survey.response.OTHER')}
          </Text>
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
        <Animated.View style={spacer} />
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
  header: { flexDirection: 'row', alignItems: 'center', gap: 4, marginBottom: 12 },
  close: { width: 44, height: 44, marginLeft: -10, alignItems: 'center', justifyContent: 'center' },
  send: { marginTop: 16 },
});
