import { StyleSheet, View } from 'react-native';

import { Row, RowArrow, Text } from '@/components';
import { t } from '@/i18n';
import { Colors, FILL, MARGIN_HORIZONTAL_DEFAULT } from '@/theme';

import { type TagPase } from './documents';
import { formatBalance, formatTag, isRecurring } from './rules';
import { TagLabel } from './TagLabel';

interface TagItemProps {
  tag: TagPase;
  onPress: () => void;
  cleverTapName: string | null;
}

export function TagItem({ tag, onPress, cleverTapName }: TagItemProps) {
  const recurring = isRecurring(tag);
  return (
    <Row
      cleverTap={{ name: `${cleverTapName} retry get cars`, props: { tagId: tag.id, recurring } }}
      onPress={onPress}
      style={[styles.row, recurring && styles.faded]}
    >
      <TagLabel name={tag.name} code={formatTag(tag.tagCode, tag.checkDigit)} style={FILL} />
      <View style={styles.balance}>
        <Text predefined="Headline">{formatBalance(tag.tagBalance?.balance)}</Text>
        <Text predefined="Subhead" color={Colors.BlackText}>
          {t('screens.tag.balanceTagLabel')}
        </Text>
      </View>
      <RowArrow />
    </Row>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8, minHeight: 77, marginHorizontal: MARGIN_HORIZONTAL_DEFAULT },
  faded: { opacity: 0.5 },
  balance: { alignItems: 'flex-end' },
});
