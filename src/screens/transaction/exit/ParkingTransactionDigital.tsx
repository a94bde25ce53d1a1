import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Button, Text } from '@/components';
import { ScreenName } from '@/components/ScreenName';
import { SCREEN_HEIGHT, useInsets } from '@/core/device';
import { createNumberFormat } from '@/core/facade';
import { type SheetStateProps } from '@/core/scanner';
import { t } from '@/i18n';
import { openArticle } from '@/navigation/openArticle';
import { navigation } from '@/platform/navigation';
import { Colors } from '@/theme';

import { elapsedTime } from '../cart/cartRules';
import { CheckInErrors } from './CheckInErrors';
import {
  CodeQR,
  ErrorLoadingCartSCD,
  LoadingSCD,
  MainCartContainerSCD,
  TICKET_MARGIN,
  TicketFoot,
  ticketHeight,
} from './DigitalTicketFrame';
import { PARKING_IMG_DC } from '../cart/ParkingLogo';
import { ParkingOfflineCard } from './ParkingOfflineCard';
import { type DigitalTicketSheet, useDigitalTicket } from './useDigitalTicket';
import { useMinuteClock } from './useMinuteClock';

const TEXTS = 'screens.parkingTransactionDigital';

type ParkingTransactionDigitalProps = DigitalTicketSheet & Pick<SheetStateProps, 'componentId'>;

/** A ticket that the app itself is: its code opens the gate, paid in the app or at the cashier. */
export function ParkingTransactionDigital(props: ParkingTransactionDigitalProps) {
  const { componentId, transaction, errLoading } = props;
  const { offline, openingSummary, getTransaction } = useDigitalTicket(props);
  const insets = useInsets();
  const [tabBar] = useState(() => navigation.constants().bottomTabsHeight);
  const now = useMinuteClock();
  const frame = {
    heightTicket: { value: ticketHeight(SCREEN_HEIGHT, insets, tabBar) },
    marginVertical: TICKET_MARGIN,
  };

  const { id, cart, cartLoaded } = transaction;
  const item = cart.items?.[0]?.metadata ?? {};
  const ticket = item.ticket ?? transaction.ticket;
  const known = cart.data?.parking ?? transaction.parking;
  const parkingName = item.parkingName ?? known.name ?? '';

  if (errLoading)
    return (
      <MainCartContainerSCD {...frame}>
        {id ? (
          <ErrorLoadingCartSCD {...{ transaction, errLoading, getTransaction }} />
        ) : (
          <CheckInErrors {...{ errLoading, getTransaction }} />
        )}
      </MainCartContainerSCD>
    );
  if (!cartLoaded)
    return (
      <MainCartContainerSCD {...frame}>
        <LoadingSCD ticket={ticket} />
      </MainCartContainerSCD>
    );

  const openHelp = () => openArticle(componentId, 'DIGITAL_TICKET_PARKING_OFFLINE');

  return (
    <MainCartContainerSCD {...frame}>
      <ScrollView showsVerticalScrollIndicator={false} bounces={false} style={styles.scroll}>
        <ScreenName>{t('screens.digitalTicket.title')}</ScreenName>
        <PARKING_IMG_DC img={item.parkingImageDc ?? known.parkingImageDc} parkingName={parkingName} />
        <CodeQR ticket={ticket} />
        {offline ? (
          <ParkingOfflineCard parkingName={parkingName} />
        ) : (
          <View style={styles.tag}>
            <Text predefined="Caption2Bold" style={styles.tagText}>
              {t(`${TEXTS}.activeTag`)}
            </Text>
          </View>
        )}
        <Text predefined="Caption1" style={styles.ticketCaption}>
          {t(`${TEXTS}.ticket`)}
        </Text>
        <Text predefined="Headline" style={styles.centred}>
          {ticket}
        </Text>
        <View style={styles.columns}>
          <View>
            <Text predefined="Caption1">{t(`${TEXTS}.time`)}</Text>
            <Text predefined="Headline">{elapsedTime(item.checkIn, now)}</Text>
          </View>
          <View style={styles.right}>
            <Text predefined="Caption1">{t(`${TEXTS}.rate`)}</Text>
            <Text predefined="Headline">
              {createNumberFormat({ currency: cart.currency }).currFormatter.format(cart.total)}
            </Text>
          </View>
        </View>
      </ScrollView>
      <TicketFoot>
        {offline ? (
          <Button onPress={openHelp}>{t(`${TEXTS}.parkingOffline.button`)}</Button>
        ) : (
          <Button loading={openingSummary} onPress={() => getTransaction(false, true)}>
            {t(`${TEXTS}.buttonSummary`)}
          </Button>
        )}
      </TicketFoot>
    </MainCartContainerSCD>
  );
}

const styles = StyleSheet.create({
  scroll: { flex: 1 },
  tag: {
    alignSelf: 'center',
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: 12,
    backgroundColor: `${Colors.Green}1A`,
  },
  tagText: { color: Colors.Green },
  ticketCaption: { marginTop: 24, textAlign: 'center' },
  centred: { textAlign: 'center' },
  columns: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 24 },
  right: { alignItems: 'flex-end' },
});
