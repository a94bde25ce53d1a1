import { useQuery } from '@apollo/client/react';
import { StyleSheet, View } from 'react-native';

import { SkeletonLoader, Touchable } from '@/components';
import { Icon } from '@/components/Icon';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { t } from '@/i18n';
import { pushScreen } from '@/navigation/pushScreen';
import { useSectionRefresh } from '@/screens/home/public';
import { Colors } from '@/theme';

import { GET_TAB_PROMOS } from './documents';
import { PROM_ASPECT_RATIO, PROMOTION_WIDTH, PromotionCard } from './PromotionCard';
import { DisabledSection, OfferSection } from './Section';
import { type PlazaSectionProps, useIsSeen } from './sectionProps';
import { SelfAdvancing } from './SelfAdvancing';

const TEXTS = 'screens.promotionsList.carousel';

/** The active promotions of one parking. */
export const Promotions = ({ active, ...props }: PlazaSectionProps) =>
  active ? (
    <PromotionsComponent {...props} />
  ) : (
    <DisabledSection title={t(`${TEXTS}.title`)} style={props.style} />
  );

function PromotionsComponent({
  componentId,
  establishment: { id: parkingId },
  cleverTapName,
  style,
  appState,
  currentTab,
  ...refresh
}: Omit<PlazaSectionProps, 'active'>) {
  const query = useQuery(GET_TAB_PROMOS, {
    variables: { where: { parkingId, status: 'ACTIVE', archived: false } },
    fetchPolicy: 'no-cache',
    notifyOnNetworkStatusChange: true,
  });
  const isSeen = useIsSeen({ appState, currentTab });
  useSectionRefresh(refresh, query.refetch);
  const promotions = query.data?.getPromos ?? [];

  const { PROMOTIONS, PROMOTION_VIEW } = SCREENS_CONSTANTS.LOGGED;
  const open = (screen: typeof PROMOTIONS | typeof PROMOTION_VIEW, props: object) =>
    pushScreen(componentId, SCREEN_TYPE.LOGGED, screen, {}, props);
  return (
    <OfferSection
      title={t(`${TEXTS}.title`)}
      style={style}
      query={query}
      isEmpty={!promotions.length}
      emptyIcon={<Icon name="tag-off-outline" size={36} color={Colors.DarkCyan} />}
      emptyText={t(`${TEXTS}.noPromotions`)}
      seeAll={() => open(PROMOTIONS, { establishmentId: parkingId })}
      linkName="Promotions see all"
      cleverTapName={cleverTapName}
      skeleton={
        <SkeletonLoader>
          <View style={styles.skeleton}>
            <View style={styles.card} />
            <View style={styles.card} />
          </View>
        </SkeletonLoader>
      }
    >
      <SelfAdvancing
        data={promotions}
        itemWidth={PROMOTION_WIDTH}
        margin={15}
        every={6000}
        paused={!isSeen}
        renderItem={({ id, lang }) => (
          <Touchable
            aria-label={t('screens.promotionsList.open')}
            onPress={() => open(PROMOTION_VIEW, { promotionId: id })}
            style={styles.item}
          >
            <PromotionCard
              img={lang.imgs?.[2] || lang.imgs?.[0]}
              size={PROMOTION_WIDTH}
              nativeID={`promCard-${id}`}
            />
          </Touchable>
        )}
      />
    </OfferSection>
  );
}

const styles = StyleSheet.create({
  skeleton: {
    flexDirection: 'row',
    gap: 15,
    marginLeft: MARGIN_HORIZONTAL_DEFAULT,
    overflow: 'hidden',
  },
  card: { width: PROMOTION_WIDTH, height: PROMOTION_WIDTH / PROM_ASPECT_RATIO, borderRadius: 16 },
  item: { paddingLeft: 15 },
});
