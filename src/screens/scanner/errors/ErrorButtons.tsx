import { type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Button, type ButtonProps } from '@/components/Button';
import { Fade } from '@/components/Fade';
import { isSmallScreen, useInsets } from '@/core/device';
import { openWhatsAppZuvel } from '@/core/facade/links';
import { type Establishment, type SheetStateProps } from '@/core/scanner';
import { getStateStore } from '@/core/store';
import { track } from '@/core/telemetry/track';
import { t } from '@/i18n';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/theme';

import { useLocation } from '../useLocation';
import { ABOVE_BUTTONS } from './ErrorBlocks';

type Rest = Omit<ButtonProps, 'children' | 'type'>;

export function ButtonsContainer({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  const { marginBottom } = useInsets();
  return (
    <View style={[styles.buttons, { marginBottom }, style]}>
      <Fade style={styles.fade} />
      {children}
    </View>
  );
}

export const UnderstoodButton = ({ text, ...rest }: Rest & { text?: string }) => (
  <Button {...rest}>{text || t('common.understood')}</Button>
);

interface ChangeParkingProps
  extends Omit<Rest, 'onPress'>, Pick<SheetStateProps, 'establishment' | 'showPicker'> {
  onPress(parking: Establishment): void;
}

export function ChangeParking({
  establishment,
  onPress,
  showPicker: openPicker,
  ...rest
}: ChangeParkingProps) {
  const { showPicker } = useLocation({ establishment, showPicker: openPicker });
  return (
    <Button {...rest} type="secondary" onPress={() => showPicker(onPress)}>
      {t('screens.scanner.transactionView.errorButtons.changeParking')}
    </Button>
  );
}

type HelpCase = 'DAMAGED TRANSACTION' | 'LIVE TRANSACTION' | 'CHECK OUT WITHOUT CHECK IN' | 'OFFLINE PARKING';

/** Opens a chat with support that names the open ticket. */
export function askForHelp(supportBy: HelpCase) {
  track('Digital Ticket Support', { supportBy });
  const { id } = getStateStore().getState().transaction;
  void openWhatsAppZuvel(t('screens.support.doubleCheck.whatsappMsg', { id }));
}

export const HelpButton = ({
  typeError = 'DAMAGED TRANSACTION',
  ...rest
}: Rest & { typeError?: HelpCase }) => (
  <Button {...rest} type="secondary" onPress={() => askForHelp(typeError)}>
    {t('screens.support.doubleCheck.whatsAppSupportButton')}
  </Button>
);

const styles = StyleSheet.create({
  buttons: {
    gap: isSmallScreen ? 8 : 16,
    marginTop: ABOVE_BUTTONS,
    marginHorizontal: MARGIN_HORIZONTAL_DEFAULT,
  },
  fade: { top: -ABOVE_BUTTONS, height: ABOVE_BUTTONS },
});
