import { StyleSheet, View } from 'react-native';

import { Icon, Text, Toggle } from '@/components';
import { ScreenHeader } from '@/components/headers';
import { useAppDispatch, useAppSelector } from '@/core/store';
import { setCameraLenseOptionsEnabled } from '@/core/store/app/actions';
import { t } from '@/i18n';
import { Colors, MARGIN_HORIZONTAL_DEFAULT, SIDE_BY_SIDE } from '@/theme';

export function ScannerConfig() {
  const dispatch = useAppDispatch();
  const enabled = useAppSelector(({ app }) => app.cameraConfig.lensesOptionsEnabled);
  const label = t('screens.config.cameraConfigSection.cameraLenses.toggleLabel');
  return (
    <>
      <ScreenHeader helpButton={false}>{t('screens.config.cameraConfigSection.title')}</ScreenHeader>
      <View style={styles.content}>
        <View style={styles.row}>
          <Text style={styles.text}>{label}</Text>
          <Toggle
            accessibilityLabel={label}
            color={Colors.Green}
            value={enabled}
            onToggle={(value) => dispatch(setCameraLenseOptionsEnabled(value))}
          />
        </View>
        <InfoLegend />
      </View>
    </>
  );
}

const InfoLegend = () => (
  <View style={styles.info}>
    <Icon name="information-outline" size={24} color={Colors.DarkCyan} />
    <View style={styles.text}>
      <Text predefined="Headline">{t('screens.config.cameraConfigSection.cameraLenses.info.title')}</Text>
      <Text predefined="Subhead">{t('screens.config.cameraConfigSection.cameraLenses.info.legend')}</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  content: { paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT, gap: 16 },
  row: { ...SIDE_BY_SIDE, gap: 12, minHeight: 56 },
  info: {
    flexDirection: 'row',
    gap: 12,
    padding: 16,
    borderRadius: 12,
    backgroundColor: Colors.DarkCyanLighter,
  },
  text: { flex: 1, gap: 4 },
});
