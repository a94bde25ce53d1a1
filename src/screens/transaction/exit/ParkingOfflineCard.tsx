import { StyleSheet, View } from 'react-native';

import { Text } from '@/components';
import { Icon } from '@/components/Icon';
import { useAnnounced } from '@/core/useAnnounced';
import { t } from '@/i18n';
import { Colors } from '@/theme';

/** Says, beside a digital ticket's code, that its parking has no connection and how to leave all the same. */
export function ParkingOfflineCard({ parkingName }: { parkingName: string }) {
  const title = t('screens.parkingTransactionDigital.parkingOffline.title', { parkingName });
  const legend = t('screens.parkingTransactionDigital.parkingOffline.legend');
  useAnnounced(`${title}. ${legend}`);
  return (
    <View style={styles.card}>
      <View style={styles.badge}>
        <Icon name="access-point-off" size={12} color={Colors.White} />
      </View>
      <View style={styles.words}>
        <Text predefined="Overline2">{title}</Text>
        <Text predefined="Caption1">{legend}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    padding: 8,
    borderRadius: 10,
    backgroundColor: Colors.TagRed,
  },
  badge: {
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.alternativeRed,
  },
  words: { flex: 1, marginLeft: 6 },
});
