import { useQuery } from '@apollo/client/react';
import { useMemo } from 'react';
import { type DimensionValue, ScrollView, StyleSheet, View } from 'react-native';

import { Button, ErrorRetry, Rate, SkeletonLoader, Text } from '@/components';
import { ScreenHeader } from '@/components/headers';
import { type RateProps } from '@/components/Rate';
import { Role } from '@/core/constants';
import { TRANSACTION_STATUS } from '@/core/constants/transaction';
import { useInsets } from '@/core/device';
import { GET_SUB_ID_QUERY } from '@/core/documents/prime';
import { USER_ROLE_QUERY } from '@/core/documents/user';
import { createNumberFormat, isRefundOwed, isTransactionPaymentPending } from '@/core/facade';
import { SCREEN_TYPE, SCREENS_CONSTANTS, type WrappedScreenProps } from '@/core/screens';
import { type Cart } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
import { pushScreen } from '@/navigation/pushScreen';
import { ReferenceCode } from '@/screens/COMMON/ReferenceCode';
import { Colors, MARGIN_HORIZONTAL_DEFAULT, useTheme } from '@/theme';

import { BillingRow } from './BillingRow';
import { Header } from './DetailHeader';
import { type FoundRecord, type PastCart, RECORD_DETAIL } from './documents';
import { HeaderSuffix } from './HeaderSuffix';
import { Payment } from './Payment';
import { Receipt } from './Receipt';
import { RefundOwed } from './RefundOwed';
import { HISTORY_CART_TYPES } from './filters';
import { type DetailCart, isChargedBack, toDetailCart } from './rules';

const TEXTS = 'screens.historyDetail';

interface HistoryDetailProps extends WrappedScreenProps {
  transactionId: string;
  /** What the list already showed of it: it heads the page while the rest is on its way. */
  known?: PastCart;
  onRate?: RateProps['onRate'];
  isOverlay?: boolean;
}

function useDetailCart(transactionId: string, known?: PastCart) {
  const { data, loading, error, refetch } = useQuery(RECORD_DETAIL, {
    variables: { orderId: transactionId },
    fetchPolicy: 'cache-and-network',
  });
  const found = data?.findCartById;
  const metadata = found?.items?.[0]?.metadata as { subscriptionId?: string } | null | undefined;
  const subscriptionId =
    found?.type === HISTORY_CART_TYPES.SUBSCRIPTION ? metadata?.subscriptionId : undefined;
  const renewal = useQuery(GET_SUB_ID_QUERY, {
    variables: { subscriptionId: subscriptionId ?? '' },
    skip: !subscriptionId,
  }).data?.getSubById;
  const order = useMemo(() => {
    const cart = found ?? known;
    return cart && toDetailCart(cart, renewal);
  }, [found, known, renewal]);
  return { found, order, loading, error, refetch };
}

/** The whole receipt of a cart of any kind. */
export function HistoryDetail(props: HistoryDetailProps) {
  const { componentId, transactionId, known, cleverTapName, isOverlay = false } = props;
  const { theme } = useTheme();
  const { marginBottom } = useInsets();
  const { found, order, loading, error, refetch } = useDetailCart(transactionId, known);
  const isUserBusiness = useQuery(USER_ROLE_QUERY).data?.user?.role === Role.Business;
  return (
    <View style={[styles.screen, theme.common.screen]}>
      <View style={styles.band}>
        <ScreenHeader
          {...{ componentId, isOverlay }}
          inverse
          cleverTapProps={{ name: cleverTapName }}
          style={styles.bar}
        />
      </View>
      <ScrollView
        style={styles.page}
        bounces={false}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, { paddingBottom: marginBottom }]}
      >
        {order ? (
          <>
            <View style={[styles.band, styles.head]}>
              <Header order={order} />
              <HeaderSuffix {...{ order, componentId }} />
            </View>
            <Title />
            <Receipt {...{ componentId, order, isUserBusiness }} />
          </>
        ) : (
          loading && <ReceiptPlaceholder />
        )}
        {loading ? (
          <PaymentPlaceholder />
        ) : error || !found || !order ? (
          <View style={styles.centre}>
            <ErrorRetry error={error} retry={() => refetch()} cleverTap={{ name: cleverTapName ?? '' }} />
          </View>
        ) : (
          <Detail {...props} {...{ found, order, isUserBusiness, refetch }} />
        )}
      </ScrollView>
    </View>
  );
}

const Title = () => (
  <Text role="heading" predefined="Title2" style={styles.title}>
    {t(`${TEXTS}.summaryTitle`)}
  </Text>
);

const ReceiptPlaceholder = () => (
  <>
    <View style={[styles.band, styles.head]}>
      <SkeletonLoader backgroundColor={Colors.DarkGrayAlt} highlightColor="#5C5C5C">
        <View style={[styles.smallBar, { width: 100 }]} />
        <View style={[styles.largeBar, { width: 180 }]} />
        <View style={[styles.smallBar, { width: 140 }]} />
      </SkeletonLoader>
    </View>
    <Title />
    <LinesPlaceholder widths={['40%', '20%', '18%', '50%', '42%']} />
  </>
);

const PaymentPlaceholder = () => (
  <View style={styles.payment}>
    <LinesPlaceholder widths={['35%']} />
  </View>
);

const LinesPlaceholder = ({ widths }: { widths: DimensionValue[] }) => (
  <View style={styles.lines}>
    <SkeletonLoader>
      {widths.map((width, index) => (
        <View key={index} style={styles.line}>
          <View style={{ width, height: 16 }} />
          <View style={{ width: '25%', height: 16 }} />
        </View>
      ))}
    </SkeletonLoader>
  </View>
);

interface DetailProps extends HistoryDetailProps {
  found: FoundRecord;
  order: DetailCart;
  isUserBusiness: boolean;
  refetch: () => Promise<unknown>;
}

/** How it was paid, and what can still be done with it. */
function Detail(props: DetailProps) {
  const { componentId, cleverTapName, onRate, isOverlay, found, order, isUserBusiness, refetch } = props;
  const { isBillable, invoiceStatus, status } = order;
  const hasInvoice =
    !isUserBusiness &&
    (isBillable || invoiceStatus === TRANSACTION_STATUS.INVOICED) &&
    status === TRANSACTION_STATUS.PAID;

  const openPayment = () =>
    pushScreen(
      componentId,
      SCREEN_TYPE.LOGGED,
      SCREENS_CONSTANTS.LOGGED.DIGITAL_TICKET_SUMMARY,
      {},
      { transaction: found as Cart, fromId: componentId },
    );
  return (
    <>
      <Payment order={order} currFormatter={createNumberFormat({ currency: order.currency }).currFormatter} />
      {hasInvoice && <BillingRow componentId={componentId} cart={order} />}
      <View style={styles.end}>
        {isTransactionPaymentPending(order) && (
          <Button
            cleverTap={{ name: 'history detail open pending payment transaction' }}
            onPress={openPayment}
          >
            {t('components.paymentButton.card')}
          </Button>
        )}
        {isRefundOwed(order) && <RefundOwed order={order} refetch={refetch} />}
        {isChargedBack(order) ? (
          <ChargeBack />
        ) : (
          <>
            <Rate {...{ componentId, isOverlay, cleverTapName }} transaction={order} onRate={onRate} />
            <ReferenceCode {...{ componentId, isOverlay, cleverTapName }} />
          </>
        )}
      </View>
    </>
  );
}

const ChargeBack = () =>
  (['moreInfo', 'debitQuestion'] as const).map((topic) => (
    <View key={topic} style={styles.topic}>
      <Text role="heading" predefined="Headline">
        {t(`${TEXTS}.chargedback.${topic}.title`)}
      </Text>
      <Text predefined="Subhead">{t(`${TEXTS}.chargedback.${topic}.legend`)}</Text>
    </View>
  ));

const styles = StyleSheet.create({
  screen: { flex: 1 },
  band: { backgroundColor: Colors.ZuvelBlack },
  bar: { marginBottom: 8 },
  content: { flexGrow: 1 },
  centre: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: MARGIN_HORIZONTAL_DEFAULT },
  // A hair over the band above: light would show between them while the page slides in.
  page: { marginTop: -1 },
  head: { paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT, paddingTop: 9, paddingBottom: 24 },
  title: { marginHorizontal: MARGIN_HORIZONTAL_DEFAULT, marginTop: 24, marginBottom: 16 },
  lines: { marginHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  // As high as a line of the receipt.
  line: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 4, marginBottom: 16 },
  smallBar: { height: 12, marginVertical: 3 },
  largeBar: { height: 20, marginVertical: 8 },
  payment: { paddingTop: 20 },
  end: { gap: 20, marginHorizontal: MARGIN_HORIZONTAL_DEFAULT, marginVertical: 20 },
  topic: { gap: 4 },
});
