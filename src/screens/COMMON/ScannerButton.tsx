import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { Touchable } from '@/components/Touchable';
import { TABS_STACKS } from '@/core/screens';
import { useAppDispatch, useAppSelector } from '@/core/store';
import { selectTab } from '@/core/store/app/actions';
import { t } from '@/i18n';
import { openTab } from '@/navigation/tabs';
import { navigation, type NavigationProps } from '@/platform/navigation';
import { MIDDLE, useTheme } from '@/theme';

/** Leads back to the scanner from every other tab. */
export function ScannerButton({ componentId }: NavigationProps) {
  const { common } = useTheme().theme;
  const dispatch = useAppDispatch();
  const visible = useAppSelector((state) => state.app.currentTabId !== TABS_STACKS.SCANNER);

  useEffect(() => {
    navigation.mergeOptions(componentId, { overlay: { interceptTouchOutside: false } });
  }, [componentId]);

  if (!visible) return null;
  const open = () => {
    dispatch(selectTab(TABS_STACKS.SCANNER));
    openTab(TABS_STACKS.SCANNER);
  };
  return (
    <View style={styles.place}>
      <Touchable
        aria-label={t('navigation.user.tabs.scanner.tabTitle')}
        onPress={open}
        style={[styles.button, common.screen, common.shadow]}
      >
        <View style={[styles.square, common.inverse.screen]}>
          <Icon name="qrcode-scan" size={24} color={common.inverse.text.color} />
        </View>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', bottom: 42, alignSelf: 'center' },
  button: { width: 50, height: 50, borderRadius: 8, ...MIDDLE },
  square: { width: 45, height: 45, borderRadius: 6, ...MIDDLE },
});
