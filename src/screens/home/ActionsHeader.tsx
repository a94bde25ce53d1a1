import { StyleSheet, View } from 'react-native';
import Animated, { SlideInUp, SlideOutUp } from 'react-native-reanimated';

import { Text } from '@/components';
import { BACK_BUTTON } from '@/components/headers/BackButton';
import { HELP_BUTTON } from '@/components/headers/HelpButton';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { useInsets } from '@/core/device';
import { type SheetHeaderProps } from '@/core/scanner';
import { t } from '@/i18n';

import { HEADER_ENTER_DURATION, HEADER_EXIT_DURATION } from '../scanner/public';

const enter = SlideInUp.duration(HEADER_ENTER_DURATION).delay(HEADER_EXIT_DURATION);
const exit = SlideOutUp.duration(HEADER_EXIT_DURATION);

export function ActionsHeader({
  componentId,
  goToLastState,
}: Pick<SheetHeaderProps, 'componentId' | 'goToLastState'>) {
  const { top } = useInsets();
  return (
    <Animated.View entering={enter} exiting={exit} style={[styles.row, { marginTop: top }]}>
      <BACK_BUTTON onPress={() => goToLastState()} />
      <View style={styles.middle}>
        <Text role="heading" predefined="Title2">
          {t('screens.actions.title')}
        </Text>
      </View>
      <HELP_BUTTON componentId={componentId} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  middle: { flex: 1, alignItems: 'center' },
});
