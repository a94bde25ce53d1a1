import { useQuery } from '@apollo/client/react';
import { type ComponentType, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ScreenHeader } from '@/components/headers';
import { PROFILE_QUERY } from '@/core/documents/user';
import { ClerverTap, Firebase, getBackendError, getErrorStatusCode } from '@/core/facade';
import { showMessage } from '@/core/feedback';
import { type WrappedScreenProps } from '@/core/screens';
import { getGraphQLClient, useAppDispatch } from '@/core/store';
import { updateUser } from '@/core/store/user/actions';
import { t } from '@/i18n';
import { navigation } from '@/platform/navigation';
import { useTheme } from '@/theme';

import { UPDATE_USER_MUTATION } from './documents';
import { type Editable, type EditorProps } from './editor';
import { EmailEditor } from './EmailEditor';

interface EditableField {
  title: () => string;
  Editor: ComponentType<EditorProps>;
  /** Its name in the engagement service's profile. */
  property: string;
}

const FIELDS: Record<string, EditableField | undefined> = {
  EMAIL: { title: () => t('screens.profileEditor.emailTitle'), Editor: EmailEditor, property: 'email' },
};

interface EditFieldProps extends WrappedScreenProps {
  field?: string;
  message?: string;
  onCompleted?: (value: Editable) => unknown;
  isOverlay?: boolean;
}

/** Edits one field of the user's profile. */
export function EditField({
  componentId,
  field = '',
  message = '',
  onCompleted,
  isOverlay = false,
  cleverTapName,
}: EditFieldProps) {
  const { theme } = useTheme();
  const dispatch = useAppDispatch();
  const { data, loading: isReading } = useQuery(PROFILE_QUERY, { fetchPolicy: 'cache-first' });
  const [loading, setLoading] = useState(false);
  const { title, Editor, property } = FIELDS[field] ?? {};
  const fieldTitle = title?.() ?? '';

  const close = () => void (isOverlay ? navigation.dismissOverlay(componentId) : navigation.pop(componentId));

  const save = async (record: Editable) => {
    setLoading(true);
    try {
      const client = getGraphQLClient();
      const answer = await client.mutate({
        mutation: UPDATE_USER_MUTATION,
        variables: { data: record },
      });
      const user = { ...record, ...(answer.data?.updateUser as Editable | null | undefined) };
      const { name, lastName, email, birthday, gender } = user;
      const known = Object.entries({ name, lastName, email, birthday, gender }).filter(
        ([, value]) => value !== undefined,
      );
      client.cache.modify({
        id: 'user',
        fields: Object.fromEntries(known.map(([key, value]) => [key, () => value])),
      });
      dispatch(updateUser(Object.fromEntries(known)));
    } catch (error) {
      const { message: words } = getBackendError({ error });
      Firebase.recordBreadcrumb('save profile field error', {
        newValue: record,
        field,
        statusCode: getErrorStatusCode(error),
        message: (error as Error).message || 'na',
      });
      setLoading(false);
      showMessage({
        type: 'danger',
        icon: 'danger',
        message: words || t('errors.generic.title'),
        duration: 2000,
      });
      return;
    }
    close();
    ClerverTap.profileSet({ [property!]: Object.values(record).join(' ') });
    ClerverTap.logEvent({ event: 'Update profile', props: { property } });
    onCompleted?.(record);
  };

  return (
    <View style={[styles.screen, theme.common.screen]}>
      <ScreenHeader
        {...{ componentId, isOverlay }}
        helpButton={false}
        cleverTapProps={{ name: cleverTapName }}
      >
        {fieldTitle}
      </ScreenHeader>
      {Editor && !isReading && (
        <Editor user={data?.user ?? {}} {...{ save, loading, setLoading, message, fieldTitle, isOverlay }} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
