import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

import successSignal from '@/assets/pictures/successSignal.svg';
import { Rate, Text, Touchable, UnavailableTag } from '@/components';
import { BACK_BUTTON } from '@/components/headers/BackButton';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { createNumberFormat, DATE_FORMATS, DateFormatter, useInsets } from '@/core/facade';
import { SCREEN_TYPE, SCREENS_CONSTANTS, type WrappedScreenProps } from '@/core/screens';
import { useAppSelector } from '@/core/store';
import { type Cart } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
import { pushScreen } from '@/navigation/pushScreen';
import { navigation, useBack } from '@/platform/navigation';
import { ReferenceCode } from '@/screens/COMMON/ReferenceCode';
import { Colors, useTheme } from '@/theme';

import { type TagPase } from './documents';
import { formatTag } from './rules';

interface TagRechargeReceiptProps extends WrappedScreenProps {
  receipt: Cart;
  tag: TagPase;
  /** The tags' screen on this stack. */
  tagsId?: string;
}

const TEXTS = 'screens.tagRechargenReceipt';
const { HISTORY_DETAIL, SUPPORT, TAGS_PASE } = SCREENS_CONSTANTS.LOGGED;
const onRate = () => undefined;

export function TagRechargeReceipt({
  componentId,
  receipt,
  tag,
  tagsId = TAGS_PASE,
  cleverTapName,
}: TagRechargeReceiptProps) {
  const { theme } = useTheme();
  const insets = useInsets();
  const hasDetail = useAppSelector(({ remoteConfigFeatureFlags }) => remoteConfigFeatureFlags.history.detail);
  const [date] = useState(() => DateFormatter.init(undefined, DATE_FORMATS.FULL_DATE_TIME).format());

  // The recharge below is over: nothing there leads on, and paying it again must not be offered.
  const close = () => void navigation.popTo(tagsId);
  useBack(() => {
    close();
    return true;
  });

  const { currFormatter } = createNumberFormat({ currency: receipt.currency || 'MXN' });
  return (
    <View style={[styles.screen, theme.common.screen]}>
      <RECEIPT_HEADER close={close} insets={insets} cleverTapName={cleverTapName} />
      <Animated.View entering={FadeIn.duration(300).delay(500)} style={styles.screen}>
        <ScrollView contentContainerStyle={[styles.body, { paddingBottom: insets.marginBottom }]}>
          <View style={styles.line}>
            <Text predefined="CalloutBold" style={styles.gray}>
              {t(`${TEXTS}.summaryLabel`)}
            </Text>
            <Text predefined="CalloutBold" style={styles.gray}>
              Total
            </Text>
          </View>
          <View style={styles.line}>
            <Text predefined="Title3" style={styles.half}>
              {formatTag(tag.tagCode, tag.checkDigit)}
            </Text>
            <Text predefined="Title3" style={styles.total}>
              {currFormatter.format(receipt.total ?? 0)}
            </Text>
          </View>
          <View style={styles.line}>
            <Text predefined="Subhead" style={styles.gray}>
              {date}
            </Text>
            <Text predefined="Subhead" style={styles.gray}>
              {t(`${TEXTS}.legendVat`)}
            </Text>
          </View>
          <View style={styles.rows}>
            <Touchable
              disabled={!hasDetail}
              cleverTap={{ name: `${cleverTapName} show receipt` }}
              onPress={() =>
                pushScreen(
                  componentId,
                  SCREEN_TYPE.LOGGED,
                  HISTORY_DETAIL,
                  {},
                  { transactionId: receipt.id, onRate },
                )
              }
              style={[styles.row, theme.common.border, !hasDetail && styles.off]}
            >
              <Text predefined="Headline">{t(`${TEXTS}.seeReceiptLabel`)}</Text>
              {hasDetail ? <Icon name="chevron-right" size={24} /> : <UnavailableTag />}
            </Touchable>
            <Touchable
              cleverTap={{ name: `${cleverTapName} show help` }}
              onPress={() => pushScreen(componentId, SCREEN_TYPE.LOGGED, SUPPORT)}
              style={[styles.row, theme.common.border]}
            >
              <Text predefined="Headline">{t(`${TEXTS}.helpLabel`)}</Text>
              <Icon name="chevron-right" size={24} />
            </Touchable>
          </View>
          <Rate {...{ componentId, onRate, cleverTapName }} transaction={receipt} />
          <ReferenceCode
            componentId={componentId}
            cleverTapName={cleverTapName ?? ''}
            style={styles.referral}
          />
        </ScrollView>
      </Animated.View>
    </View>
  );
}

interface ReceiptHeaderProps {
  close: () => void;
  insets: { top: number };
  cleverTapName: string | null;
}

export const RECEIPT_HEADER = ({ close, insets, cleverTapName }: ReceiptHeaderProps) => (
  <View style={[styles.band, { paddingTop: insets.top + 12 }]}>
    <Animated.View entering={FadeIn.duration(300).delay(300)}>
      <BACK_BUTTON
        closeIcon="close"
        onPress={close}
        cleverTapProps={{ name: cleverTapName }}
        style={styles.close}
      />
      <View style={styles.titles}>
        <Text role="heading" predefined="LargeTitle" style={[styles.half, styles.white]}>
          {t(`${TEXTS}.title`)}
        </Text>
        <Picture source={successSignal} style={styles.picture} />
      </View>
      <Text predefined="CalloutBold" style={styles.white}>
        {t(`${TEXTS}.titleFooter`)}
      </Text>
    </Animated.View>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  band: {
    paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT,
    paddingBottom: 24,
    backgroundColor: Colors.darkGreen,
  },
  close: { alignSelf: 'flex-start' },
  titles: { flexDirection: 'row', alignItems: 'center', gap: 16, marginTop: 20, marginBottom: 12 },
  white: { color: Colors.White },
  picture: { width: 64, height: 64 },
  body: { paddingTop: 24, paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    marginBottom: 4,
  },
  gray: { color: '#5F6369' },
  half: { flex: 1 },
  total: { textAlign: 'right' },
  rows: { marginTop: 16, marginBottom: 24 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 56,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  off: { opacity: 0.6 },
  referral: { marginTop: 24 },
});
