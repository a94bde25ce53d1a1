import { type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';

import { CreditCardIcon, Text } from '@/components';
import { type ScreenId, SCREENS_CONSTANTS, type WrappedScreenProps } from '@/core/screens';
import { type FeatureFlags } from '@/core/store/featureFlags';
import { Colors, SIDE_BY_SIDE } from '@/theme';

export const OxxoLogo = () => (
  <View aria-label="OXXO Pay" role="img" style={styles.oxxo}>
    <Text color={Colors.White} style={styles.letters}>
      OXXO
    </Text>
    <Text style={[styles.letters, styles.pay]}>pay</Text>
  </View>
);

export const SpeiLogo = () => (
  <Text aria-label="SPEI" style={[styles.letters, styles.spei]}>
    SPEI
  </Text>
);

const brand = (card: string) => {
  const Brand = () => <CreditCardIcon card={card} size={20} />;
  return Brand;
};

/** The props of each screen that fills the wallet. */
export interface RechargeWayProps extends WrappedScreenProps {
  onAddPrepaid?: () => unknown;
  /** The screen that opened this one. */
  fromId?: string;
  isOverlay?: boolean;
}

interface PrepaidOption {
  key: string;
  screen: ScreenId;
  screenOverlay?: ScreenId;
  /** The logos that stand beside its name. */
  imgs: ComponentType[];
}

const { LOGGED } = SCREENS_CONSTANTS;

/** The ways to put money into the prepaid wallet. */
export const PREPAID_OPTIONS = {
  OXXO: { key: 'OXXO', screen: LOGGED.OXXO, screenOverlay: LOGGED.OXXO_OVERLAY, imgs: [OxxoLogo] },
  SPEI: { key: 'SPEI', screen: LOGGED.SPEI, screenOverlay: LOGGED.SPEI_OVERLAY, imgs: [SpeiLogo] },
  CARD: {
    key: 'CARD',
    screen: LOGGED.CARD_RECHARGE,
    screenOverlay: LOGGED.CARD_RECHARGE_OVERLAY,
    imgs: ['visa', 'amex', 'mastercard'].map(brand),
  },
  AUTOMATIC_CARD: { key: 'AUTOMATIC_CARD', screen: LOGGED.AUTOMATIC_CARD_RECHARGE, imgs: [] },
} satisfies Record<string, PrepaidOption>;

export const PREPAID_SHEET_TYPE = { SAFE: 'SAFE' } as const;

/** What each kind of recharge sheet offers, in order. */
export const PREPAID_OPTIONS_SHEET = { SAFE: ['OXXO', 'SPEI', 'CARD'] } as const;
export type SheetOption = (typeof PREPAID_OPTIONS_SHEET)['SAFE'][number];

type Recharges = FeatureFlags['payments']['prepaid']['recharges']['options'];

const OPTION_FLAGS = { CARD: 'cardRecharge', OXXO: 'oxxoRecharge', SPEI: 'spei' } as const;

export const optionAvailable = (options: Recharges, key: SheetOption) => options[OPTION_FLAGS[key]];

const styles = StyleSheet.create({
  letters: { fontSize: 14, lineHeight: 20, fontWeight: '800' },
  oxxo: { ...SIDE_BY_SIDE, overflow: 'hidden', borderRadius: 4, paddingLeft: 6, backgroundColor: '#D9262E' },
  pay: { marginLeft: 6, paddingHorizontal: 6, color: '#6B4A00', backgroundColor: '#FBB813' },
  spei: { color: '#4B3A86', fontStyle: 'italic', fontSize: 18 },
});
