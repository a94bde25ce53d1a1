import { StyleSheet, View } from 'react-native';

import { Heading, Text, useFullSheet } from '@/components';
import { t } from '@/i18n';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/theme';

interface RestrictionsSheetOptions {
  componentId: string;
  restrictions?: string | null;
}

export function ZuvelPrimeRestrictionsSheet({ componentId, restrictions }: RestrictionsSheetOptions) {
  const { showSheet, closeSheet } = useFullSheet({
    componentId,
    component: () => (
      <View style={styles.sheet}>
        <Heading>{t('common.restrictions')}</Heading>
        <Text>{restrictions}</Text>
      </View>
    ),
  });
  return { showRestrictions: showSheet, closeRestrictions: closeSheet };
}

const styles = StyleSheet.create({
  sheet: { gap: 12, paddingTop: 24, paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT },
});
