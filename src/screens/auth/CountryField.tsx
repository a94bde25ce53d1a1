import { StyleSheet, View } from 'react-native';

import { type CleverTapProps, Icon, Text, Touchable } from '@/components';
import { type CountryEntry, countryName } from '@/core/constants/countries';
import { REGIONS } from '@/core/constants/regions';
import { isNarrowScreen } from '@/core/device';
import { t } from '@/i18n';

interface CountryFieldProps {
  country: CountryEntry;
  cleverTap: CleverTapProps;
  onPress: () => unknown;
}

/** On the narrowest phones, a whole number fits beside its country only in smaller letters. */
export const phoneLetters = isNarrowScreen && { fontSize: 14 };

/** Flags of the app's own regions are drawn. The others are emojis, whose font is missing on some systems. */
function Flag({ code, flag }: CountryEntry) {
  const region = REGIONS.find(({ twoCode }) => twoCode === code);
  if (!region) return <Text style={styles.flag}>{flag}</Text>;
  return (
    <View style={styles.drawn}>
      <region.flag size={24} />
    </View>
  );
}

/** Stands inside the number's field, before the digits. */
export const CountryField = ({ country, cleverTap, onPress }: CountryFieldProps) => (
  <Touchable
    testID="countryPicker"
    accessibilityLabel={`${t('screens.countryPicker.title')}: ${countryName(country)} (${country.dial_code})`}
    cleverTap={cleverTap}
    onPress={onPress}
    style={styles.field}
  >
    <Flag {...country} />
    <Text style={phoneLetters}>{`${country.code} (${country.dial_code})`}</Text>
    <View style={styles.chevron}>
      <Icon name="chevron-down" size={16} />
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  field: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingRight: 8 },
  flag: { fontSize: 24, lineHeight: 30, marginRight: 6 },
  drawn: { marginRight: 6, borderRadius: 12, overflow: 'hidden' },
  chevron: { marginLeft: 2 },
});
