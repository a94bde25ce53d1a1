import { type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { ErrorRetry, Text } from '@/components';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { t } from '@/i18n';
import { HomeSectionStyles, SectionLink } from '@/screens/home/public';
import { Colors } from '@/theme';

interface SectionProps {
  title: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const Plate = ({ icon, children }: { icon?: ReactNode; children: string }) => (
  <View style={[styles.plate, !icon && styles.low]}>
    {icon}
    <Text predefined="Subhead" style={styles.words}>
      {children}
    </Text>
  </View>
);

const Frame = ({ title, link, style, children }: SectionProps & { link?: ReactNode }) => (
  <View>
    <View style={[HomeSectionStyles.headerContainer, style]}>
      <Text role="heading" predefined="Title3" style={HomeSectionStyles.headerLabel}>
        {title}
      </Text>
      {link}
    </View>
    {children}
  </View>
);

/** What a plaza offers, while that is out of service. */
export const DisabledSection = ({ title, style }: Omit<SectionProps, 'children'>) => (
  <Frame title={title} style={style}>
    <Plate>{t('featureFlags.common.unavailableTagLong')}</Plate>
  </Frame>
);

interface OfferSectionProps extends SectionProps {
  query: { loading: boolean; error?: unknown; refetch: () => Promise<unknown> };
  isEmpty: boolean;
  emptyIcon: ReactNode;
  emptyText: string;
  skeleton: ReactNode;
  seeAll: () => void;
  /** Of the link and of the retry. */
  cleverTapName?: string | null;
  linkName: string;
}

/** A titled carousel of what one plaza offers, with the way to all of it. */
export function OfferSection({
  query,
  isEmpty,
  emptyIcon,
  emptyText,
  skeleton,
  seeAll,
  cleverTapName,
  linkName,
  children,
  ...frame
}: OfferSectionProps) {
  const name = cleverTapName ?? '';
  const link = !isEmpty && (
    <SectionLink text={t('common.seeAll')} cleverTap={{ name: `${name} ${linkName}` }} onPress={seeAll} />
  );
  return (
    <Frame {...frame} link={link}>
      {query.loading ? (
        skeleton
      ) : query.error ? (
        <ErrorRetry
          error={query.error}
          retry={() => query.refetch().catch(() => undefined)}
          iconSize={60}
          buttonType="mini"
          cleverTap={{ name }}
          style={styles.failed}
        />
      ) : isEmpty ? (
        <Plate icon={emptyIcon}>{emptyText}</Plate>
      ) : (
        children
      )}
    </Frame>
  );
}

const styles = StyleSheet.create({
  plate: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    marginHorizontal: MARGIN_HORIZONTAL_DEFAULT,
    paddingHorizontal: 32,
    paddingVertical: 28,
    borderRadius: 12,
    backgroundColor: Colors.Polar,
  },
  low: { height: 80, paddingVertical: 0 },
  words: { textAlign: 'center', color: Colors.PlaceHolder },
  failed: { paddingHorizontal: 32 },
});
