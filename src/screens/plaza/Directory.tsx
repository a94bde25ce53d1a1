import { useQuery } from '@apollo/client/react';
import { StyleSheet, View } from 'react-native';

import { SkeletonLoader, Text, Touchable } from '@/components';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { SCREEN_WIDTH } from '@/core/device';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { t } from '@/i18n';
import { pushScreen } from '@/navigation/pushScreen';
import { useSectionRefresh } from '@/screens/home/public';
import { Colors } from '@/theme';

import { GET_DIRECTORY_TAB } from './documents';
import { DisabledSection, OfferSection } from './Section';
import { type PlazaSectionProps, useIsSeen } from './sectionProps';
import { SelfAdvancing } from './SelfAdvancing';

const TEXTS = 'screens.parkingDirectory.carousel';
const UNIT = SCREEN_WIDTH * 0.25;

/** The stores of one parking. */
export const Directory = ({ active, ...props }: PlazaSectionProps) =>
  active ? (
    <DirectoryComponent {...props} />
  ) : (
    <DisabledSection title={t(`${TEXTS}.title`)} style={props.style} />
  );

function DirectoryComponent({
  componentId,
  establishment: { id: parkingId },
  cleverTapName,
  style,
  appState,
  currentTab,
  ...refresh
}: Omit<PlazaSectionProps, 'active'>) {
  const query = useQuery(GET_DIRECTORY_TAB, {
    variables: { where: { parkingId } },
    fetchPolicy: 'no-cache',
    notifyOnNetworkStatusChange: true,
  });
  const isSeen = useIsSeen({ appState, currentTab });
  useSectionRefresh(refresh, query.refetch);
  const stores = query.data?.getLocals ?? [];

  const { PARKING_DIRECTORY, PARKING_DIRECTORY_STORE } = SCREENS_CONSTANTS.LOGGED;
  const open = (screen: typeof PARKING_DIRECTORY | typeof PARKING_DIRECTORY_STORE, props: object) =>
    pushScreen(componentId, SCREEN_TYPE.LOGGED, screen, {}, props);
  return (
    <OfferSection
      title={t(`${TEXTS}.title`)}
      style={style}
      query={query}
      isEmpty={!stores.length}
      emptyIcon={<Icon name="shopping-outline" size={36} color={Colors.DarkCyan} />}
      emptyText={t(`${TEXTS}.noStores`)}
      seeAll={() => open(PARKING_DIRECTORY, { establishmentId: parkingId })}
      linkName="Directory see all"
      cleverTapName={cleverTapName}
      skeleton={
        <SkeletonLoader>
          <View style={styles.skeleton}>
            <View style={styles.block} />
            <View style={styles.block} />
          </View>
        </SkeletonLoader>
      }
    >
      <SelfAdvancing
        data={stores}
        itemWidth={UNIT}
        margin={16}
        every={6000}
        paused={!isSeen}
        renderItem={({ id, name, profileImg }) => (
          <Touchable onPress={() => open(PARKING_DIRECTORY_STORE, { localId: id })} style={styles.card}>
            <View style={styles.logo}>
              <Picture source={{ uri: profileImg ?? undefined }} style={styles.picture} />
            </View>
            <Text predefined="Subhead" numberOfLines={1} style={styles.name}>
              {name}
            </Text>
          </Touchable>
        )}
      />
    </OfferSection>
  );
}

const styles = StyleSheet.create({
  skeleton: { flexDirection: 'row', gap: 16, marginLeft: MARGIN_HORIZONTAL_DEFAULT, overflow: 'hidden' },
  block: { width: 200, height: 100, borderRadius: 16 },
  card: { width: UNIT + 16, paddingLeft: 16 },
  logo: {
    height: UNIT,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 16,
    borderColor: '#E7E7E8',
  },
  picture: { width: 50, height: 50 },
  name: { marginTop: 10, textAlign: 'center' },
});
