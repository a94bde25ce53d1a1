import { useQuery } from '@apollo/client/react';
import { StyleSheet, View } from 'react-native';

import { Text, useFullSheet } from '@/components';
import { MARGIN_HORIZONTAL_DEFAULT, UserStatus } from '@/core/constants';
import { PROFILE_QUERY } from '@/core/documents/user';
import { t } from '@/i18n';

import { PREPAID_OPTIONS_SHEET, PREPAID_SHEET_TYPE } from './prepaidOptions';

const HOW = 'screens.payments.prepaid.howInfo';

/** Says in words how money gets into the wallet. */
export function PrepaidInfoSheet({
  componentId,
}: {
  componentId: string;
  type: keyof typeof PREPAID_SHEET_TYPE;
}) {
  const { showSheet, closeSheet } = useFullSheet({ componentId, component: PrepaidInfo });
  return { showHow: showSheet, closeHow: closeSheet };
}

function PrepaidInfo() {
  const { data } = useQuery(PROFILE_QUERY, { fetchPolicy: 'cache-and-network', nextFetchPolicy: 'no-cache' });
  const isLocked = data?.user?.status === UserStatus.LOCKED;
  return (
    <View style={styles.sheet}>
      {Object.values(PREPAID_SHEET_TYPE).map((type) => (
        <View key={type} style={styles.group}>
          <Text role="heading" predefined="Title3">
            {t(`${HOW}.title.${type}`)}
          </Text>
          <Text>{t(`${HOW}.subtitle.${type}`)}</Text>
          {PREPAID_OPTIONS_SHEET[type]
            .filter((key) => key !== 'CARD' || !isLocked)
            .map((key) => (
              <Text key={key}>{t(`${HOW}.options.${key}`)}</Text>
            ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: 24, paddingVertical: 16, paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  group: { gap: 12 },
});
