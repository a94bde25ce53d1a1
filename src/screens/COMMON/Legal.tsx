import { StyleSheet, View } from 'react-native';

import { AppVersion } from '@/components/AppVersion';
import { ScreenHeader } from '@/components/headers';
import { Row } from '@/components/Row';
import { RowArrow } from '@/components/RowArrow';
import { Text } from '@/components/Text';
import { ENV_VARIABLES } from '@/core/constants';
import { type WrappedScreenProps } from '@/core/screens';
import { t } from '@/i18n';
import { openPage } from '@/navigation/pushScreen';
import { FILL, MARGIN_HORIZONTAL_DEFAULT, useTheme } from '@/theme';

const PAGES = [
  { key: 'common.termsAndConditions', event: 'terms and conditions', address: ENV_VARIABLES.TERMS },
  { key: 'common.privacyTerms', event: 'privacy terms', address: ENV_VARIABLES.PRIVACY },
] as const;

export function Legal({ componentId, cleverTapName }: WrappedScreenProps) {
  const { theme } = useTheme();
  return (
    <>
      <ScreenHeader helpButton={false} cleverTapProps={{ name: cleverTapName }}>
        Legal
      </ScreenHeader>
      <View style={styles.content}>
        {PAGES.map(({ key, event, address }) => (
          <Row
            key={key}
            role="link"
            cleverTap={{ name: `${cleverTapName} open ${event}` }}
            style={styles.row}
            onPress={() => openPage(componentId, t(key), address())}
          >
            <Text style={FILL}>{t(key)}</Text>
            <RowArrow size={theme.text.Body.fontSize} color={theme.text.Body.color} />
          </Row>
        ))}
        <AppVersion style={styles.version} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  content: { marginHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  row: { paddingVertical: 16 },
  version: { marginTop: 32 },
});
