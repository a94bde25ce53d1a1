import { StyleSheet, View } from 'react-native';

import { Heading } from '@/components';
import { BACK_BUTTON } from '@/components/headers/BackButton';
import { HELP_BUTTON } from '@/components/headers/HelpButton';
import { type SheetHeaderProps } from '@/core/scanner';
import { t } from '@/i18n';
import { HeaderRow, leaveCart, LogoHeader } from '@/screens/scanner/public';
import { FILL } from '@/theme';

export function ParkingTransactionHeader(sheet: SheetHeaderProps) {
  const { componentId, sheetState, transaction } = sheet;
  // A digital ticket's cart always fills the screen.
  if (sheetState.index === 0 && !transaction.isSingleCheckDigital) return <LogoHeader />;
  return (
    <HeaderRow>
      <BACK_BUTTON onPress={() => void leaveCart(sheet)} style={styles.back} />
      <View style={FILL}>
        <Heading numberOfLines={1} centred>
          {t('screens.parkingTransaction.title')}
        </Heading>
      </View>
      <HELP_BUTTON componentId={componentId} />
    </HeaderRow>
  );
}

const styles = StyleSheet.create({
  back: { marginRight: 12 },
});
