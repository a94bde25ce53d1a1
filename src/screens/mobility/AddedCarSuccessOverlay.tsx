import { StyleSheet, View } from 'react-native';

import carClear from '@/assets/pictures/carClear.svg';
import { Button, Heading, Picture, Text } from '@/components';
import { BACK_BUTTON } from '@/components/headers/BackButton';
import { useInsets } from '@/core/device';
import { t } from '@/i18n';
import { navigation, useBack } from '@/platform/navigation';
import { MARGIN_HORIZONTAL_DEFAULT, MIDDLE } from '@/theme';

/** Closing it also closes the forms that led here. */
export function AddedCarSuccessOverlay() {
  const { top, marginBottom } = useInsets();
  const close = () => void navigation.dismissAllOverlays();
  useBack(close);
  return (
    <View style={[styles.screen, { paddingTop: top + 5, paddingBottom: marginBottom }]}>
      <BACK_BUTTON closeIcon="close" onPress={close} style={styles.close} />
      <View style={styles.middle}>
        <Picture source={carClear} style={styles.picture} />
        <Heading>{t('screens.addCar.success.title')}</Heading>
        <Text style={styles.legend}>{t('screens.addCar.success.legend')}</Text>
      </View>
      <Button onPress={close}>{t('common.understood')}</Button>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  close: { alignSelf: 'flex-end' },
  middle: { flex: 1, ...MIDDLE, gap: 16 },
  picture: { width: 208, height: 160 },
  legend: { textAlign: 'center', lineHeight: 24 },
});
