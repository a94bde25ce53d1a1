import { type ReactNode } from 'react';
import { Modal, Pressable, StyleSheet, View } from 'react-native';

import { useInsets } from '@/core/device';
import { t } from '@/i18n';
import { useTheme } from '@/theme';

interface BottomNoticeProps {
  visible: boolean;
  dissmiss: () => void;
  title: string;
  children: ReactNode;
}

/** Words at the foot of the screen, over all the rest; every way out calls `dissmiss`. */
export function BottomNotice({ visible, dissmiss, title, children }: BottomNoticeProps) {
  const { screen } = useTheme().theme.common;
  const { marginBottom } = useInsets();
  return (
    <Modal transparent visible={visible} animationType="fade" onRequestClose={dissmiss} aria-label={title}>
      <View style={styles.whole}>
        <Pressable
          role="button"
          aria-label={t('common.close')}
          onPress={dissmiss}
          style={[StyleSheet.absoluteFill, styles.backdrop]}
        />
        <View style={[styles.sheet, screen, { paddingBottom: marginBottom }]}>{children}</View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1, justifyContent: 'flex-end' },
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  sheet: { paddingHorizontal: 20, paddingTop: 28, borderTopLeftRadius: 20, borderTopRightRadius: 20 },
});
