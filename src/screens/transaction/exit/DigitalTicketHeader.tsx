import { StyleSheet, View } from 'react-native';

import { Text } from '@/components';
import { BACK_BUTTON } from '@/components/headers/BackButton';
import { ScreenName } from '@/components/ScreenName';
import { type SheetHeaderProps } from '@/core/scanner';
import { t } from '@/i18n';
import { HeaderRow, LogoHeader, lowerTicket } from '@/screens/scanner/public';
import { Colors } from '@/theme';

export function DigitalTicketHeader(sheet: SheetHeaderProps) {
  const title = t('screens.digitalTicket.title');
  if (sheet.sheetState.index === 0)
    return (
      <>
        <ScreenName>{title}</ScreenName>
        <LogoHeader />
      </>
    );
  return (
    <HeaderRow>
      <BACK_BUTTON onPress={() => lowerTicket(sheet)} />
      <Text role="heading" predefined="SubheadBold" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      <View style={styles.opposite} />
    </HeaderRow>
  );
}

const styles = StyleSheet.create({
  title: { flex: 1, textAlign: 'center', color: Colors.LightGray },
  // As wide as the button, so that the title stands in the middle.
  opposite: { width: 36 },
});
