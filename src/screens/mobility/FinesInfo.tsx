import { ScrollView, StyleSheet } from 'react-native';

import { Button, Footer, Heading, Text } from '@/components';
import { beneathHeader, ScreenHeader } from '@/components/headers';
import { type WrappedScreenProps } from '@/core/screens';
import { t } from '@/i18n';
import { navigation } from '@/platform/navigation';
import { Colors, MARGIN_HORIZONTAL_DEFAULT } from '@/theme';

export function FinesInfo({ componentId }: WrappedScreenProps) {
  return (
    <>
      <ScreenHeader helpButton={false} />
      <ScrollView {...beneathHeader(styles.body)}>
        <Heading predefined="Title2">{t('screens.mobilityFinesInfo.title')}</Heading>
        <Text>{t('screens.mobilityFinesInfo.content')}</Text>
      </ScrollView>
      <Footer>
        <Button onPress={() => void navigation.pop(componentId)} style={styles.button}>
          {t('common.understood')}
        </Button>
      </Footer>
    </>
  );
}

const styles = StyleSheet.create({
  body: { gap: 16, paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT, paddingBottom: 24 },
  button: { backgroundColor: Colors.Black },
});
