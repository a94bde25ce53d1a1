import { StyleSheet, View } from 'react-native';

import { Button, Disc, Icon, SkeletonLoader, Text, TextInput } from '@/components';
import { t } from '@/i18n';
import { dismissKeyboard } from '@/platform/keyboard';
import { Colors, FILL, MARGIN_HORIZONTAL_DEFAULT, MIDDLE, SIDE_BY_SIDE } from '@/theme';

const TEXTS = 'screens.parkingDirectory';

interface DirectorySearchProps {
  isLoading: boolean;
  value: string;
  onChange: (text: string) => void;
  /** How many filters are chosen. */
  filters: number;
  showFilters: () => void;
}

export function DirectorySearch({ isLoading, value, onChange, filters, showFilters }: DirectorySearchProps) {
  if (isLoading)
    return (
      <SkeletonLoader>
        <View style={styles.search}>
          <View style={styles.field} />
          <View style={styles.filter} />
        </View>
      </SkeletonLoader>
    );
  return (
    <View style={styles.search}>
      <View style={FILL}>
        <TextInput
          value={value}
          onChangeText={onChange}
          placeholder={t(`${TEXTS}.searchPlaceholder`)}
          returnKeyType="search"
          autoCorrect={false}
          right={value ? undefined : 'magnify'}
          rightColor={Colors.LightGray}
          clearButtonCustom
          containerStyle={styles.white}
        />
      </View>
      <View>
        <Button
          type="secondary"
          aria-label={t(`${TEXTS}.filterSheet.title`)}
          onPress={() => {
            dismissKeyboard();
            showFilters();
          }}
          style={styles.filter}
        >
          <Icon name="tune" size={26} color={Colors.DarkCyan} />
        </Button>
        {filters > 0 && (
          <Disc size={18} color={Colors.DarkCyan} pointerEvents="none" style={styles.badge}>
            <Text predefined="Overline" color={Colors.White}>
              {filters}
            </Text>
          </Disc>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  search: { ...SIDE_BY_SIDE, gap: 12, paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT, paddingVertical: 12 },
  white: { backgroundColor: Colors.White },
  field: { flex: 1, height: 44, borderRadius: 10 },
  filter: { width: 60, height: 44, borderRadius: 12, ...MIDDLE },
  badge: { position: 'absolute', top: 4, right: 4 },
});
