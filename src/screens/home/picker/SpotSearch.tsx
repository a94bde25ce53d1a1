import { StyleSheet, View } from 'react-native';

import { BACK_BUTTON } from '@/components/headers/BackButton';
import { ScreenName } from '@/components/ScreenName';
import { SearchBar } from '@/components/SearchBar';
import { t } from '@/i18n';
import { MARGIN_HORIZONTAL_DEFAULT, SIDE_BY_SIDE, useTheme } from '@/theme';

import { type Picker } from './useBrimla3000';

type SpotSearchProps = Pick<
  Picker,
  'onClose' | 'searchValue' | 'onSearchChange' | 'onClearSearch' | 'setting'
> & { cleverTapName: string | null };

export function SpotSearch({
  onClose,
  cleverTapName,
  searchValue,
  onSearchChange,
  onClearSearch,
  setting,
}: SpotSearchProps) {
  const { mode } = useTheme();
  const loading = setting.all.loading || setting.nearby.loading;
  return (
    <View style={styles.row}>
      <ScreenName>{t('screens.scanner.locationPill.selectLabel')}</ScreenName>
      <BACK_BUTTON onPress={onClose} cleverTapProps={{ name: cleverTapName }} />
      <SearchBar
        value={searchValue}
        theme={mode}
        placeholder={t('common.search')}
        onChange={onSearchChange}
        onSearchClear={onClearSearch}
        minusWidth={60}
        hideCancelButton
        disabled={loading}
        isLoading={loading}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...SIDE_BY_SIDE, marginLeft: MARGIN_HORIZONTAL_DEFAULT, marginBottom: 12 },
});
