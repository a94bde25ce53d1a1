import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import tagCard from '@/assets/pictures/tagCard.svg';
import { Picture, SkeletonBars, Text } from '@/components';
import { t } from '@/i18n';
import { Colors, FILL, SIDE_BY_SIDE, useTheme } from '@/theme';

import { PaseLogo } from './PaseLogo';
import { formatBalance } from './rules';
import { TagLabel } from './TagLabel';

interface CardTagProps {
  tagName?: string | null;
  /** As `formatTag` writes it. */
  tagCode?: string;
  tagBalance?: number | null;
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function CardTag({ tagName, tagCode, tagBalance, loading = false, style }: CardTagProps) {
  const { shadow } = useTheme().theme.common;
  return (
    <View style={[styles.card, shadow, style]}>
      <Picture source={tagCard} contentFit="cover" style={styles.ground} />
      <View>
        <PaseLogo height={30} />
      </View>
      {loading ? (
        <SkeletonBars {...SKELETON} style={styles.row} />
      ) : (
        <View style={styles.row}>
          <TagLabel name={tagName} code={tagCode} color={Colors.White} style={FILL} />
          <View style={styles.balance}>
            <Text predefined="Headline" color={Colors.White}>
              {formatBalance(tagBalance)}
            </Text>
            <Text predefined="Subhead" color={Colors.White}>
              {t('screens.tag.balanceTagLabel')}
            </Text>
          </View>
        </View>
      )}
    </View>
  );
}

const SKELETON = {
  bars: [
    [150, 44, 8],
    [80, 44, 8],
  ],
  backgroundColor: '#2F7F88',
  highlightColor: '#4C9AA3',
} as const;

const styles = StyleSheet.create({
  card: {
    height: 176,
    padding: 20,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: '#0F3D44',
  },
  ground: { ...StyleSheet.absoluteFill, borderRadius: 16 },
  row: { ...SIDE_BY_SIDE, justifyContent: 'space-between', width: '100%', gap: 12 },
  balance: { alignItems: 'flex-end' },
});
