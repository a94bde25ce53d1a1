import { StyleSheet } from 'react-native';

import scanDiscount from '@/assets/pictures/scanDiscount.svg';
import { Button } from '@/components/Button';
import { Heading } from '@/components/Heading';
import { Picture } from '@/components/Picture';
import { Text } from '@/components/Text';
import { useInsets } from '@/core/device';
import { type SheetStateProps } from '@/core/scanner';
import { t } from '@/i18n';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/theme';

import { SheetScroll } from '../sheet/SheetScroll';

/** What to hold to the camera for a discount on the open cart. */
export function ScanDiscountInfo({ sheetState, minimizeSheet }: SheetStateProps) {
  const { marginBottom } = useInsets();
  return (
    <SheetScroll
      isLow={sheetState.index === 0}
      bounces={false}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.content, { paddingBottom: marginBottom }]}
    >
      <Heading predefined="Headline" style={styles.title}>
        {t('screens.scanner.info.validation.title')}
      </Heading>
      <Picture source={scanDiscount} style={styles.picture} />
      <Text centred>{t('screens.scanner.info.validation.legend')}</Text>
      <Button type="secondary" style={styles.button} onPress={() => minimizeSheet()}>
        {t('common.close')}
      </Button>
    </SheetScroll>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  // Room for two lines: else the low sheet would show half a line of what follows the picture.
  title: { minHeight: 48, textAlign: 'center' },
  picture: { width: 140, height: 140, marginTop: 40, marginBottom: 32 },
  button: { alignSelf: 'stretch', marginTop: 32 },
});
