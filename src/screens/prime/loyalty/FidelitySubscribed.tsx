import { useQuery } from '@apollo/client/react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { ErrorRetry, Heading, Text } from '@/components';
import { useInsets } from '@/core/device';
import { DATE_FORMATS, formatServerDate } from '@/core/facade';
import { type WrappedScreenProps } from '@/core/screens';
import { t } from '@/i18n';
import { Colors, MARGIN_HORIZONTAL_DEFAULT } from '@/theme';

import { ProgressBar } from './CircularProgress';
import { LOYALTY_COLORS } from './colors';
import { GET_FIDELITY_PROGRAM } from './documents';
import { Card, Header, Skeleton, Term } from './pieces';

const TERMS = ['term1', 'term2', 'term3', 'term4'] as const;

/** The points of a member of the loyalty programme, and what they are worth. */
export function FidelitySubscribed({ componentId }: WrappedScreenProps) {
  const { bottom } = useInsets();
  const { data, loading, error, refetch } = useQuery(GET_FIDELITY_PROGRAM, {
    fetchPolicy: 'no-cache',
    notifyOnNetworkStatusChange: true,
  });
  const reward = data?.getFidelityReward;
  const amount = data?.user?.fidelity?.amount;
  const day = (date?: string | null) => formatServerDate(date, DATE_FORMATS.DAY_MONTH);
  const expiration = formatServerDate(reward?.expiration, DATE_FORMATS.DATE_TIME);

  return (
    <>
      <Header title={t('screens.zuvelLealtad.subscribed.title')} componentId={componentId} />
      <Skeleton loading={loading}>
        {!reward || typeof amount !== 'number' ? (
          <ErrorRetry error={error} retry={refetch} wholeScreen />
        ) : (
          <ScrollView bounces={false}>
            <View style={styles.top}>
              <ProgressBar
                value={amount}
                maxValue={reward.limit ?? 0}
                bottomText={t('screens.zuvelLealtad.subscribed.points')}
              />
              <Text predefined="LargeTitle" color={Colors.White}>
                {t('screens.zuvelLealtad.subscribed.period')}
              </Text>
              <Text color={Colors.White}>{`${day(reward.from)} - ${day(reward.to)}`}</Text>
            </View>
            <View style={styles.body}>
              <Text centred>{t('screens.zuvelLealtad.subscribed.description')}</Text>
              <Card>{`${amount} ${t('screens.zuvelLealtad.subscribed.prepaid')}`}</Card>
              <Heading>{t('screens.zuvelLealtad.subscribed.periodTerms.title')}</Heading>
              {TERMS.map((term) => (
                <Term
                  key={term}
                  title={t(`screens.zuvelLealtad.subscribed.periodTerms.${term}.title`)}
                  iconName="warning"
                  iconColor={LOYALTY_COLORS.brightTeal90}
                  bgColor={LOYALTY_COLORS.brightTeal40}
                >
                  {t(`screens.zuvelLealtad.subscribed.periodTerms.${term}.description`) +
                    (term === 'term4' ? ` ${expiration}.` : '')}
                </Term>
              ))}
            </View>
            <View style={{ height: bottom + 15 }} />
          </ScrollView>
        )}
      </Skeleton>
    </>
  );
}

const styles = StyleSheet.create({
  top: { alignItems: 'center', paddingVertical: 24, backgroundColor: Colors.Black },
  body: { gap: 20, paddingTop: 24, marginHorizontal: MARGIN_HORIZONTAL_DEFAULT },
});
