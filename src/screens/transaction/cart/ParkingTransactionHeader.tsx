import { StyleSheet, View } from 'react-native';
import Animated, { SlideInUp, SlideOutUp } from 'react-native-reanimated';

import { Text } from '@/components';
import { BACK_BUTTON } from '@/components/headers/BackButton';
import { HELP_BUTTON } from '@/components/headers/HelpButton';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { useInsets } from '@/core/device';
import { type SheetHeaderProps } from '@/core/scanner';
import { t } from '@/i18n';
import { HEADER_ENTER_DURATION, HEADER_EXIT_DURATION, LogoHeader } from '@/screens/scanner/public';

const enter = SlideInUp.duration(HEADER_ENTER_DURATION).delay(HEADER_EXIT_DURATION);
const exit = SlideOutUp.duration(HEADER_EXIT_DURATION);

export function ParkingTransactionHeader({
  componentId,
  sheetState,
  transaction,
  goToLastState,
  minimizeSheet,
}: Pick<SheetHeaderProps, 'componentId' | 'sheetState' | 'transaction' | 'goToLastState' | 'minimizeSheet'>) {
  const { top } = useInsets();
  // A digital ticket is paid on the whole screen, whose way back is the ticket.
  const isDigital = transaction.isSingleCheckDigital;
  if (sheetState.index === 0 && !isDigital) return <LogoHeader />;
  return (
    <Animated.View entering={enter} exiting={exit} style={[styles.row, { marginTop: top }]}>
      <BACK_BUTTON onPress={isDigital ? () => goToLastState() : minimizeSheet} style={styles.back} />
      <View style={styles.title}>
        <Text role="heading" predefined="Title3" numberOfLines={1} style={styles.titleText}>
          {t('screens.parkingTransaction.title')}
        </Text>
      </View>
      <HELP_BUTTON componentId={componentId} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: MARGIN_HORIZONTAL_DEFAULT,
  },
  back: { marginRight: 12 },
  title: { flex: 1 },
  titleText: { textAlign: 'center' },
});
