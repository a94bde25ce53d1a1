import { type ImageStyle } from 'expo-image';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import shutDown from '@/assets/pictures/shutDown.svg';
import { t } from '@/i18n';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/theme';

import { Heading } from '../Heading';
import { Picture } from '../Picture';
import { Text } from '../Text';

interface ShutDownProps {
  /** Without texts and a picture it says that the whole app is out of service. */
  title?: string;
  legend?: string;
  img?: number | string;
  imgContainerStyles?: StyleProp<ViewStyle>;
  imgStyles?: StyleProp<ImageStyle>;
}

export function ShutDown({ title, legend, img, imgContainerStyles, imgStyles }: ShutDownProps) {
  return (
    <View style={styles.block}>
      <View style={[styles.box, imgContainerStyles]}>
        <Picture source={img || shutDown} style={[styles.picture, imgStyles]} />
      </View>
      <Heading predefined="Title2" style={styles.title}>
        {title || t('featureFlags.shutDown.title')}
      </Heading>
      <Text style={styles.legend}>{legend || t('featureFlags.shutDown.legend')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  box: { width: 140, height: 140, alignSelf: 'center', alignItems: 'center', justifyContent: 'flex-end' },
  picture: { width: '100%', height: '100%' },
  title: { marginTop: 32, textAlign: 'center' },
  legend: { marginTop: 16, textAlign: 'center' },
});
