import { StyleSheet, View } from 'react-native';

import shutDownPicture from '@/assets/pictures/shutDown.svg';
import { Heading, Picture, Text } from '@/components';
import { useInsets } from '@/core/device';
import { isTransactionPaymentPending } from '@/core/facade';
import { type WrappedScreenProps } from '@/core/screens';
import { useAppSelector } from '@/core/store';
import { t } from '@/i18n';
import { useAppear } from '@/platform/navigation';
import {
  BloquedPaymentPendingComponent,
  BloquedUserComponent,
  useCheckUserStatus,
} from '@/screens/payments/public';
import { FILL, MARGIN_HORIZONTAL_DEFAULT, MIDDLE } from '@/theme';

import { MobilityComponent } from './MobilityComponent';

export function Mobility(props: WrappedScreenProps<{ active: boolean }>) {
  const { componentId, featureFlags } = props;
  const { top } = useInsets();
  const { userBloqued, chargeBack, wallet, refetchCheckUser } = useCheckUserStatus();
  const pending = useAppSelector(({ transaction }) => transaction.paymentPending);
  useAppear(componentId, () => void refetchCheckUser());

  const debt = [styles.debt, { paddingTop: top + 20 }];
  if (userBloqued)
    return <BloquedUserComponent fromId={componentId} {...{ chargeBack, wallet }} containerStyle={debt} />;
  if (pending.id && isTransactionPaymentPending(pending))
    return (
      <BloquedPaymentPendingComponent componentId={componentId} fromId={componentId} containerStyle={debt} />
    );
  return featureFlags.active ? <MobilityComponent {...props} /> : <MobilityShutDown />;
}

export function MobilityShutDown() {
  const { top } = useInsets();
  return (
    <View style={[FILL, { paddingTop: top }]}>
      <Heading predefined="Title2" centred>
        {t('screens.mobility.title')}
      </Heading>
      <View style={styles.middle}>
        <Picture source={shutDownPicture} style={styles.picture} />
        <Text predefined="Title3" centred>
          {t('featureFlags.tabs.mobility.title')}
        </Text>
        <Text centred>{t('featureFlags.tabs.mobility.legend')}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  debt: { paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  middle: { flex: 1, ...MIDDLE, gap: 12, padding: MARGIN_HORIZONTAL_DEFAULT },
  picture: { width: 100, height: 100 },
});
