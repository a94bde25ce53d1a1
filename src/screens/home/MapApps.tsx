import { ScrollView, StyleSheet } from 'react-native';

import { Icon, Text, Touchable } from '@/components';
import { SCREEN_HEIGHT } from '@/core/device';
import { type Point } from '@/core/facade/numbers';
import { t } from '@/i18n';
import { getMapApps } from '@/platform/mapApps';
import { MARGIN_HORIZONTAL_DEFAULT, SIDE_BY_SIDE } from '@/theme';

export const MapApps = ({ location }: { location: Point }) => (
  <ScrollView style={styles.list}>
    {getMapApps(location).map(({ name, icon, open }) => (
      <Touchable key={name} onPress={open} style={styles.row}>
        <Icon name={icon} size={20} />
        <Text style={styles.name}>{t('screens.map.parkingDetail.openMapApp', { name })}</Text>
      </Touchable>
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  list: { maxHeight: SCREEN_HEIGHT / 2, marginVertical: 16 },
  row: { ...SIDE_BY_SIDE, minHeight: 52, paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  name: { marginLeft: 12 },
});
