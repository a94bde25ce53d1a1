import { ScrollView, StyleSheet, View } from 'react-native';

import { Divider, ErrorRetry, SkeletonLoader, Text } from '@/components';
import { ScreenHeader } from '@/components/headers';
import { beneathHeader } from '@/components/headers/beneathHeader';
import { useInsets } from '@/core/device';
import { SCREEN_TYPE, SCREENS_CONSTANTS, type WrappedScreenProps } from '@/core/screens';
import { t } from '@/i18n';
import { pushScreen } from '@/navigation/pushScreen';
import { MARGIN_HORIZONTAL_DEFAULT, type Theme, useTheme } from '@/theme';

import { FineLink } from './FineLink';
import { CarTitle, LastUpdateTag } from './labels';
import { ListCarousel } from './ListCarousel';
import { MobilityButton } from './MobilityButton';
import { inGroup, type ItemGroup, itemsOf } from './rules';
import { useConsultedCar } from './useCar';
import { MOBILITY_ITEM_TYPE, MOBILITY_SERVICES } from './vocabulary';

const TEXTS = 'screens.mobilityTenures';
const { not_paid, in_process, paid } = MOBILITY_ITEM_TYPE;

const LINKS = [
  { type: not_paid, text: 'not_paid' },
  { type: in_process, text: 'in_process' },
  { type: paid, text: 'paid' },
] as const;

/** The yearly taxes of a car: what is owed, and the way to each list of them. */
export function MobilityTenures({
  componentId,
  cleverTapName,
  carId,
}: WrappedScreenProps & { carId: string }) {
  const { theme } = useTheme();
  const { marginBottom } = useInsets();
  const { car, error, retry, consult, isConsulting, answeredAt } = useConsultedCar(carId, 'refreshTenures');
  const tenures = itemsOf(car, MOBILITY_SERVICES.TENURES);
  const owed = inGroup(tenures, not_paid);

  const openList = (type: ItemGroup) =>
    pushScreen(
      componentId,
      SCREEN_TYPE.LOGGED,
      SCREENS_CONSTANTS.LOGGED.MOBILITY_ITEMS_LIST,
      {},
      { carId, service: MOBILITY_SERVICES.TENURES, type, fromId: componentId },
    );
  return (
    <View style={[styles.screen, theme.common.screen]}>
      <ScreenHeader componentId={componentId} cleverTapProps={{ name: cleverTapName }}>
        {t(`${TEXTS}.title`)}
      </ScreenHeader>
      {car ? (
        <ScrollView bounces={false} {...beneathHeader({ paddingBottom: marginBottom })}>
          <View style={styles.section}>
            <CarTitle car={car} theme={theme} />
            <Text>
              {owed.length ? (
                <>
                  {t(`${TEXTS}.hasFines.preffix`)}
                  <Text predefined="Title3">
                    {t(`${TEXTS}.hasFines.${owed.length > 1 ? 'plural' : 'single'}`, { number: owed.length })}
                  </Text>
                  {t(`${TEXTS}.hasFines.suffix`)}
                </>
              ) : (
                t(`${TEXTS}.noFines`)
              )}
            </Text>
            <MobilityButton loading={isConsulting} onPress={consult}>
              {t(`${TEXTS}.consultButton`)}
            </MobilityButton>
            {answeredAt && <LastUpdateTag date={answeredAt} />}
          </View>
          <ListCarousel data={owed} componentId={componentId} t={t} />
          <Divider style={styles.divider} />
          <View style={styles.list}>
            <Text role="heading" predefined="Title3">
              {t(`${TEXTS}.myFinesTitle`)}
            </Text>
            {LINKS.map(({ type, text }) => (
              <FineLink
                key={type}
                theme={theme}
                title={t(`${TEXTS}.finesLabels.${text}`)}
                number={inGroup(tenures, type).length}
                onPress={() => openList(type)}
              />
            ))}
          </View>
        </ScrollView>
      ) : error ? (
        <ErrorRetry error={error} retry={retry} cleverTap={{ name: cleverTapName ?? '' }} wholeScreen />
      ) : (
        <SKELETON theme={theme} />
      )}
    </View>
  );
}

function SKELETON({ theme }: { theme: Theme }) {
  const { text, button } = theme;
  const { minHeight, borderRadius } = button.primary.container;
  const line = { height: text.Body.lineHeight };
  return (
    <SkeletonLoader>
      <View style={styles.section}>
        <View style={{ width: 120, height: text.Title2.lineHeight }} />
        <View style={line} />
        <View style={[line, { width: 100 }]} />
        <View style={{ height: minHeight, borderRadius }} />
        <View style={{ width: 270, height: text.Caption1.lineHeight }} />
      </View>
      <View style={[styles.divider, { height: 8 }]} />
      <View style={styles.list}>
        <View style={[line, { width: 120 }]} />
        {[1, 2, 3].map((place) => (
          <View key={place} style={styles.link}>
            <View style={[line, { width: 100 }]} />
            <View style={{ width: 32, height: 24, borderRadius: 12 }} />
          </View>
        ))}
      </View>
    </SkeletonLoader>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  section: { gap: 12, marginHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  divider: { height: 8, marginVertical: 24 },
  list: { marginHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  link: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 56 },
});
