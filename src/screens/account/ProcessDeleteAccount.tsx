import { useQuery } from '@apollo/client/react';
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Button, Text } from '@/components';
import { ScreenHeader } from '@/components/headers';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { PROFILE_QUERY } from '@/core/documents/user';
import { DateFormatter, useInsets } from '@/core/facade';
import { showSnackBar } from '@/core/feedback';
import { type WrappedScreenProps } from '@/core/screens';
import { getGraphQLClient, useAppDispatch } from '@/core/store';
import { type AccountDeletionProcess } from '@/core/store/initialState';
import { upper } from '@/core/upper';
import { t } from '@/i18n';
import { useBack } from '@/platform/navigation';

import { KEEP_ACCOUNT } from './documents';

interface ProcessDeleteAccountProps extends WrappedScreenProps {
  /** Of the sign-in that waits; the store holds none yet. */
  token: string;
  data: AccountDeletionProcess;
  userId?: string;
  /** Completes the sign-in. */
  onKeepAccount(): unknown;
}

/** Asked before the sign-in goes on: the account is about to be deleted, since nobody has used it for long. */
export function ProcessDeleteAccount({
  componentId,
  token,
  data,
  userId,
  onKeepAccount,
}: ProcessDeleteAccountProps) {
  const dispatch = useAppDispatch();
  const [isAuthorized, setIsAuthorized] = useState(false);
  const [busy, setBusy] = useState(false);
  const variables = { token };
  const { data: profile } = useQuery(PROFILE_QUERY, { variables, fetchPolicy: 'no-cache' });
  const date = DateFormatter.init(data.deletionDate, 'LL').format();

  const keep = async () => {
    setBusy(true);
    try {
      await getGraphQLClient().mutate({ mutation: KEEP_ACCOUNT, variables });
      onKeepAccount();
    } catch (error) {
      setBusy(false);
      showSnackBar({
        type: 'error',
        title: t('errors.generic.title'),
        errorMessage: (error as Error).message,
      });
    }
  };
  const leave = () => void dispatch(upper.logOut({ token }) as never);
  // Going back would leave a session open that nobody holds.
  useBack(() => {
    leave();
    return true;
  });

  if (isAuthorized)
    return (
      <Panel
        title={t('screens.authorizeAccountDeletion.title')}
        buttons={
          <Button style={styles.grow} onPress={leave}>
            {t('screens.authorizeAccountDeletion.button')}
          </Button>
        }
      >
        <Text>{t('screens.authorizeAccountDeletion.legend1')}</Text>
        <Text>{t('screens.authorizeAccountDeletion.legend2', { date })}</Text>
        <Text>{t('screens.authorizeAccountDeletion.legend3')}</Text>
      </Panel>
    );

  const cleverTap = (name: string) => ({ name, registerOnClevertap: true, props: { userId } });
  return (
    <Panel
      header={<ScreenHeader componentId={componentId} closeIcon="close" popCB={leave} helpButton={false} />}
      title={t('screens.processDeleteAccount.title', { name: profile?.user?.name ?? '' })}
      buttons={
        <>
          <Button
            type="secondary"
            disabled={busy}
            cleverTap={cleverTap('delete account')}
            onPress={() => setIsAuthorized(true)}
          >
            {t('screens.processDeleteAccount.deleteButton')}
          </Button>
          <Button style={styles.grow} loading={busy} cleverTap={cleverTap('keep account')} onPress={keep}>
            {t('screens.processDeleteAccount.keepAccountButton')}
          </Button>
        </>
      }
    >
      <Text predefined="Title2">{t('screens.processDeleteAccount.subTitle')}</Text>
      <Text>
        {t('screens.processDeleteAccount.legend2init')}
        <Text predefined="Headline">{t('screens.processDeleteAccount.legend2Strong', { date })}</Text>
        {t('screens.processDeleteAccount.legend3End')}
      </Text>
      <Text predefined="Headline">{t('screens.processDeleteAccount.legend3')}</Text>
      <Text>{t('screens.processDeleteAccount.legend4')}</Text>
      <Text>{t('screens.processDeleteAccount.legend5')}</Text>
    </Panel>
  );
}

interface PanelProps {
  header?: ReactNode;
  title: string;
  children: ReactNode;
  buttons: ReactNode;
}

function Panel({ header, title, children, buttons }: PanelProps) {
  const { top, marginBottom } = useInsets();
  return (
    <View style={[styles.screen, { paddingBottom: marginBottom }]}>
      {header ?? <View style={{ height: top + 74 }} />}
      <ScrollView contentContainerStyle={styles.content}>
        <Text role="heading" predefined="Title2">
          {title}
        </Text>
        {children}
      </ScrollView>
      <View style={styles.buttons}>{buttons}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT, gap: 16 },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 16, marginHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  grow: { flex: 1 },
});
