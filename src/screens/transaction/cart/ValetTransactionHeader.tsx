import { StyleSheet } from 'react-native';
import Animated, { SlideInUp, SlideOutUp } from 'react-native-reanimated';

import { BACK_BUTTON } from '@/components/headers/BackButton';
import { HELP_BUTTON } from '@/components/headers/HelpButton';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { useInsets } from '@/core/device';
import { SHEET_STATES, type SheetHeaderProps } from '@/core/scanner';
import { useAppDispatch } from '@/core/store';
import { clearTransaction } from '@/core/store/transaction/actions';
import { HEADER_ENTER_DURATION, HEADER_EXIT_DURATION, LogoHeader } from '@/screens/scanner/public';

const enter = SlideInUp.duration(HEADER_ENTER_DURATION).delay(HEADER_EXIT_DURATION);
const exit = SlideOutUp.duration(HEADER_EXIT_DURATION);

export function ValetTransactionHeader({
  componentId,
  transaction,
  setNewState,
}: Pick<SheetHeaderProps, 'componentId' | 'transaction' | 'setNewState'>) {
  const { top } = useInsets();
  const dispatch = useAppDispatch();
  if (!transaction?.cartLoaded) return <LogoHeader />;

  const goBack = () => {
    setNewState({ state: SHEET_STATES.SCAN_VALET_PARKING }, true);
    dispatch(clearTransaction());
  };
  return (
    <Animated.View entering={enter} exiting={exit} style={[styles.row, { marginTop: top }]}>
      <BACK_BUTTON onPress={goBack} />
      <HELP_BUTTON componentId={componentId} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: MARGIN_HORIZONTAL_DEFAULT,
  },
});
