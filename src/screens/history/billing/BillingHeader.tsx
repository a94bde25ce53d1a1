import { StyleSheet } from 'react-native';

import { Icon, Touchable } from '@/components';
import { ScreenHeader } from '@/components/headers';
import { askUser, showDialog } from '@/core/dialogs';
import { isNetworkError } from '@/core/facade';
import { showSnackBar } from '@/core/feedback';
import { noticeText, t } from '@/i18n';
import { navigation } from '@/platform/navigation';

import { deleteBillingRecord } from './documents';

const TEXTS = 'screens.billingForm';

export const showServerError = (error: unknown) =>
  showDialog({
    title: t(`${TEXTS}.errors.serverError.title`),
    legend: t(isNetworkError(error) ? 'errors.408.message' : `${TEXTS}.errors.serverError.legend`),
  });

interface CustomScreenHeaderProps {
  componentId: string;
  cleverTapName: string | null;
  hideDeleteBtn: boolean;
  onLoading?: (isDeleting: boolean) => void;
  popCB?: () => void;
}

export function CustomScreenHeader({
  componentId,
  cleverTapName,
  hideDeleteBtn,
  onLoading,
  popCB,
}: CustomScreenHeaderProps) {
  async function remove() {
    onLoading?.(true);
    try {
      await deleteBillingRecord();
      showSnackBar({ title: t(`${TEXTS}.deleteSuccess`) });
    } catch (error) {
      showServerError(error);
    }
    onLoading?.(false);
    void navigation.pop(componentId);
  }
  const ask = () => askUser(noticeText(`${TEXTS}.deleteData`), { text: t('common.delete'), onPress: remove });

  const TrashCan = () => (
    <Touchable aria-label={t('common.delete')} hitSlop={4} onPress={ask} style={styles.trashCan}>
      <Icon name="trash-can-outline" size={28} />
    </Touchable>
  );
  return (
    <ScreenHeader
      popCB={popCB}
      helpButton={false}
      cleverTapProps={{ name: cleverTapName }}
      RIGHT_COMPONENT={hideDeleteBtn ? undefined : TrashCan}
    >
      {t(`${TEXTS}.title`)}
    </ScreenHeader>
  );
}

const styles = StyleSheet.create({
  trashCan: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
});
