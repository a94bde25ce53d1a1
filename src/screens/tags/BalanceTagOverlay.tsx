import { StyleSheet } from 'react-native';

import { Button, Text } from '@/components';
import { t } from '@/i18n';

import { BottomNotice } from './BottomNotice';

interface BalanceTagOverlayProps {
  visible?: boolean;
  dissmiss: () => void;
}

/** Why a balance may lag behind. */
export function BalanceTagOverlay({ visible = false, dissmiss }: BalanceTagOverlayProps) {
  const title = t('screens.tag.balanceTagSheet.title');
  return (
    <BottomNotice {...{ visible, dissmiss, title }}>
      <Text role="heading" predefined="Title3">
        {title}
      </Text>
      <Text style={styles.legend}>{t('screens.tag.balanceTagSheet.legend')}</Text>
      <Button onPress={dissmiss}>{t('common.understood')}</Button>
    </BottomNotice>
  );
}

const styles = StyleSheet.create({ legend: { marginTop: 12, marginBottom: 28 } });
