import { ScrollView, StyleSheet, View } from 'react-native';

import { ErrorRetry, SkeletonLoader, Text } from '@/components';
import { ScreenHeader } from '@/components/headers';
import { beneathHeader } from '@/components/headers/beneathHeader';
import { useInsets } from '@/core/device';
import { type WrappedScreenProps } from '@/core/screens';
import { t } from '@/i18n';
import { MARGIN_HORIZONTAL_DEFAULT, type Theme, useTheme } from '@/theme';

import { CarTitle, LastUpdateTag } from './labels';
import { MobilityButton } from './MobilityButton';
import { isStolen } from './rules';
import { useConsultedCar } from './useCar';

const TEXTS = 'screens.mobilityTheftReports';

/** Whether a car is reported as stolen. */
export function MobilityTheftReports({
  componentId,
  cleverTapName,
  carId,
}: WrappedScreenProps & { carId: string }) {
  const { theme } = useTheme();
  const { marginBottom } = useInsets();
  const { car, error, retry, consult, isConsulting, answeredAt } = useConsultedCar(
    carId,
    'refreshTheftReports',
  );
  return (
    <View style={[styles.screen, theme.common.screen]}>
      <ScreenHeader componentId={componentId} cleverTapProps={{ name: cleverTapName }}>
        {t(`${TEXTS}.title`)}
      </ScreenHeader>
      {car ? (
        <ScrollView bounces={false} {...beneathHeader([styles.section, { paddingBottom: marginBottom }])}>
          <CarTitle car={car} theme={theme} />
          {isStolen(car) && <Text predefined="Headline">{t(`${TEXTS}.legend.stolenTitle`)}</Text>}
          <Text>{t(`${TEXTS}.legend.${isStolen(car) ? 'stolen' : 'notStolen'}`)}</Text>
          <MobilityButton loading={isConsulting} onPress={consult}>
            {t(`${TEXTS}.consultButton`)}
          </MobilityButton>
          {answeredAt && <LastUpdateTag date={answeredAt} />}
        </ScrollView>
      ) : error ? (
        <ErrorRetry error={error} retry={retry} cleverTap={{ name: cleverTapName ?? '' }} wholeScreen />
      ) : (
        <SKELETON theme={theme} />
      )}
    </View>
  );
}

function SKELETON({ theme: { text } }: { theme: Theme }) {
  const line = { height: text.Body.lineHeight };
  return (
    <SkeletonLoader>
      <View style={styles.section}>
        <View style={{ width: 300, height: text.Title2.lineHeight }} />
        <View style={line} />
        <View style={[line, { width: 200 }]} />
        <View style={{ height: 45, borderRadius: 12 }} />
        <View style={[line, { width: 300 }]} />
      </View>
    </SkeletonLoader>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  section: { gap: 12, paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT },
});
