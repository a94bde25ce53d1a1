import { StyleSheet, View } from 'react-native';

import { Text, Touchable } from '@/components';
import { type CleverTapProps } from '@/components/analytics';
import { Icon } from '@/components/Icon';
import { type CountryEntry } from '@/core/constants/countries';

interface CountryFieldProps {
  country: CountryEntry;
  cleverTap: CleverTapProps;
  onPress: () => unknown;
}

/** Stands inside the number's field, before the digits. */
export const CountryField = ({ country, cleverTap, onPress }: CountryFieldProps) => (
  <Touchable
    testID="countryPicker"
    accessibilityLabel={`${country.name} (${country.dial_code})`}
    cleverTap={cleverTap}
    onPress={onPress}
    style={styles.field}
  >
    <Text style={styles.flag}>{country.flag}</Text>
    <Text>{`${country.code} (${country.dial_code})`}</Text>
    <View style={styles.chevron}>
      <Icon name="chevron-down" size={16} />
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  field: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingRight: 8 },
  flag: { fontSize: 24, lineHeight: 30, marginRight: 6 },
  chevron: { marginLeft: 2 },
});
