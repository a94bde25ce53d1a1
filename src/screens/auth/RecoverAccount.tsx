import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ScreenHeader } from '@/components/headers';
import { Button, Text } from '@/components';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { DateFormatter, useInsets } from '@/core/facade';
import { showSnackBar } from '@/core/feedback';
import { type WrappedScreenProps } from '@/core/screens';
import { getGraphQLClient, useAppDispatch } from '@/core/store';
import { type AccountDeletionProcess } from '@/core/store/initialState';
import { t } from '@/i18n';
import { useBack } from '@/platform/navigation';

import { REACTIVATE_ACCOUNT } from './documents';
import { logOut } from './signIn';

interface RecoverAccountProps extends WrappedScreenProps {
  /** Completes the sign-in. */
  onRecover: (nothing: object) => unknown;
  /** Of the sign-in that waits; the store holds none yet. */
  token: string;
  data: AccountDeletionProcess;
}

/** Asked before the sign-in goes on: the account is about to be deleted, as its user wished. */
export function RecoverAccount({ componentId, onRecover, token, data }: RecoverAccountProps) {
  const dispatch = useAppDispatch();
  const { marginBottom } = useInsets();
  const [busy, setBusy] = useState(false);

  const reactivate = async () => {
    setBusy(true);
    try {
      const variables = { token };
      await getGraphQLClient().mutate({ mutation: REACTIVATE_ACCOUNT, variables: variables });
      onRecover({});
    } catch (error) {
      setBusy(false);
      showSnackBar({
        type: 'error',
        title: t('errors.generic.title'),
        errorMessage: (error as Error).message,
      });
    }
  };

  const cancel = () => {
    if (!busy) void dispatch(logOut({ token }));
  };
  // Going back would leave a session open that nobody holds.
  useBack(() => {
    cancel();
    return true;
  });

  return (
    <View style={[styles.screen, { paddingBottom: marginBottom }]}>
      <ScreenHeader componentId={componentId} closeIcon="close" popCB={cancel} helpButton={false} />
      <View style={styles.content}>
        <Text role="heading" predefined="LargeTitle">
          {t('screens.recoverAccount.title')}
        </Text>
        <Text>
          <Text predefined="Headline">
            {t('screens.recoverAccount.legend.prefix', {
              date: DateFormatter.init(data.requestDate, 'LL').format(),
            })}
          </Text>
          {t('screens.recoverAccount.legend.rest', { days: data.daysToDelete ?? 0 })}
        </Text>
      </View>
      <View style={[styles.content, styles.bottom]}>
        <Text style={styles.centred}>{t('screens.recoverAccount.reactivateLegend')}</Text>
        <Button type="secondary" disabled={busy} onPress={cancel}>
          {t('screens.recoverAccount.buttons.cancel')}
        </Button>
        <Button loading={busy} onPress={reactivate}>
          {t('screens.recoverAccount.buttons.reactivate')}
        </Button>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT, gap: 16 },
  bottom: { marginTop: 'auto' },
  centred: { textAlign: 'center' },
});
