import { ScrollView, StyleSheet } from 'react-native';

import { Button } from '@/components';
import { LOAD_ERRORS, type LoadError } from '@/core/scanner';
import { t } from '@/i18n';

import { LoadTrouble } from '../cart/LoadTrouble';

interface CheckInErrorsProps {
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
        <LoadTrouble
          errLoading={errLoading}
          size={80}
          title={t(`${TEXTS}.${timeOut ? 'timeOutTitle' : 'serverTitle'}`)}
          legend={t(`${TEXTS}.${timeOut ? 'legendCheckInOffline' : 'legendCheckInServer'}`)}
        />
      </ScrollView>
      <Button onPress={() => getTransaction(true)}>{t(`${TEXTS}.button`)}</Button>
    </>
  );
}

const styles = StyleSheet.create({
  scroll: { flex: 1 },
  content: { flexGrow: 1, justifyContent: 'center' },
});
