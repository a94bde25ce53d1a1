import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { Button } from '@/components';
import { ShutDown } from '@/components/headers';
import { t } from '@/i18n';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/theme';

import { LowSheet } from './LowSheet';

/** Comes up each time the service is switched off. */
export function ShutDownSheet({ appActive }: { appActive: boolean }) {
  const [isOpen, setIsOpen] = useState(!appActive);
  useEffect(() => setIsOpen(!appActive), [appActive]);
  return (
    <LowSheet visible={isOpen} height={400}>
      <ShutDown />
      <Button style={styles.button} onPress={() => setIsOpen(false)}>
        {t('featureFlags.common.okButton')}
      </Button>
    </LowSheet>
  );
}

const styles = StyleSheet.create({
  button: { marginTop: 24, marginHorizontal: MARGIN_HORIZONTAL_DEFAULT },
});
