import { ScrollView, StyleSheet, View } from 'react-native';

import errorPicture from '@/assets/pictures/error.svg';
import { Button, Text } from '@/components';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { LOAD_ERRORS, type LoadError } from '@/core/scanner';
import { t } from '@/i18n';
import { Colors } from '@/theme';

export interface CheckInErrorsProps {
  errLoading: LoadError;
  getTransaction(fromRetry: boolean): unknown;
}

const TEXTS = 'screens.parkingTransactionDigital.loadErrors';

/** Fills the frame of a digital ticket that has no cart yet and could not be loaded. */
export function CheckInErrors({ errLoading, getTransaction }: CheckInErrorsProps) {
  const timeOut = errLoading === LOAD_ERRORS.TIME_OUT;
  return (
    <>
      <ScrollView
        showsVerticalScrollIndicator={false}
        bounces={false}
        contentContainerStyle={styles.content}
        style={styles.scroll}
      >
        {timeOut ? (
          <View style={styles.disc}>
            <Icon name="wifi-off" size={40} color={Colors.DarkGrayAlt} />
          </View>
        ) : (
          <Picture source={errorPicture} style={styles.picture} />
        )}
        <Text role="heading" predefined="Headline" style={styles.title}>
          {t(`${TEXTS}.${timeOut ? 'timeOutTitle' : 'serverTitle'}`)}
        </Text>
        <Text style={styles.legend}>
          {t(`${TEXTS}.${timeOut ? 'legendCheckInOffline' : 'legendCheckInServer'}`)}
        </Text>
      </ScrollView>
      <Button onPress={() => getTransaction(true)}>{t(`${TEXTS}.button`)}</Button>
    </>
  );
}

const styles = StyleSheet.create({
  scroll: { flex: 1 },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  disc: {
    width: 80,
    height: 80,
    borderRadius: 40,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.alternativePolar,
  },
  picture: { width: 80, height: 80 },
  title: { marginTop: 16, textAlign: 'center' },
  legend: { marginTop: 8, marginHorizontal: 24, textAlign: 'center' },
});
