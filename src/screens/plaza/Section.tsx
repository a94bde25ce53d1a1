import { type ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

import { type Bars, ErrorRetry, Heading, Icon, SkeletonBars, Text } from '@/components';
import { type IconName } from '@/components/Icon';
import { TABS_STACKS } from '@/core/screens';
import { APP_STATES } from '@/core/store/app/constants';
import { t } from '@/i18n';
import { HomeSectionStyles, SectionLink, useSectionRefresh } from '@/screens/home/public';
import { Colors, MARGIN_HORIZONTAL_DEFAULT, MIDDLE } from '@/theme';

import { type PlazaSectionProps } from './sectionProps';
import { SelfAdvancing } from './SelfAdvancing';

const Plate = ({ icon, children }: { icon?: IconName; children: string }) => (
  <View style={[styles.plate, !icon && styles.low]}>
    {icon && <Icon name={icon} size={36} color={Colors.DarkCyan} />}
    <Text predefined="Subhead" centred color={Colors.PlaceHolder}>
      {children}
    </Text>
  </View>
);

interface OfferSectionProps<Item> extends Omit<PlazaSectionProps, 'componentId' | 'establishment'> {
  title: string;
  query: { data?: unknown; loading: boolean; error?: unknown; refetch: () => Promise<unknown> };
  offers?: readonly Item[];
  renderItem: (item: Item) => ReactElement;
  itemWidth: number;
  margin: number;
  /** An offer's placeholder while the offers load. */
  block: Bars[number];
  emptyIcon: IconName;
  emptyText: string;
  seeAll: () => void;
  linkName: string;
}

export function OfferSection<Item extends { id: string }>({
  active,
  title,
  style,
  query,
  offers = [],
  block,
  emptyIcon,
  emptyText,
  seeAll,
  cleverTapName,
  linkName,
  appState,
  currentTab,
  refreshKey,
  refreshing,
  onRefresh,
  ...carousel
}: OfferSectionProps<Item>) {
  useSectionRefresh(active ? { refreshKey, refreshing, onRefresh } : {}, query.refetch);
  const isSeen = appState === APP_STATES.ACTIVE && currentTab === TABS_STACKS.SCANNER;
  const name = cleverTapName ?? '';

  let content;
  if (!active) content = <Plate>{t('featureFlags.common.unavailableTagLong')}</Plate>;
  // Loaded offers stay in view while they are refreshed.
  else if (query.loading && !query.data)
    content = <SkeletonBars bars={[block, block]} style={styles.skeleton} />;
  else if (query.error)
    content = (
      <ErrorRetry
        error={query.error}
        retry={query.refetch}
        iconSize={60}
        buttonType="mini"
        cleverTap={{ name }}
        style={styles.failed}
      />
    );
  else if (offers.length) content = <SelfAdvancing {...carousel} data={offers} paused={!isSeen} />;
  else content = <Plate icon={emptyIcon}>{emptyText}</Plate>;

  const link = active && offers.length > 0 && (
    <SectionLink
      text={t('common.seeAll')}
      about={title}
      cleverTap={{ name: `${name} ${linkName}` }}
      onPress={seeAll}
    />
  );
  return (
    <View>
      <View style={[HomeSectionStyles.headerContainer, style]}>
        <Heading style={HomeSectionStyles.headerLabel}>{title}</Heading>
        {link}
      </View>
      {content}
    </View>
  );
}

const styles = StyleSheet.create({
  plate: {
    ...MIDDLE,
    gap: 8,
    marginHorizontal: MARGIN_HORIZONTAL_DEFAULT,
    paddingHorizontal: 32,
    paddingVertical: 28,
    borderRadius: 12,
    backgroundColor: Colors.Polar,
  },
  low: { height: 80, paddingVertical: 0 },
  skeleton: { flexDirection: 'row', gap: 16, marginLeft: MARGIN_HORIZONTAL_DEFAULT, overflow: 'hidden' },
  failed: { paddingHorizontal: 32 },
});
