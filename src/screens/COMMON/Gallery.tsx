import { ScrollView, StyleSheet, View } from 'react-native';

import { ScreenHeader } from '@/components/headers';
import { Text } from '@/components/Text';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { type NavigationProps } from '@/platform/navigation';

import { type Section } from './gallery/section';
import { surfaces } from './gallery/surfaces';

const SECTIONS: Section[] = [...surfaces];

/** The kit at a glance, each part as it looks and behaves. */
export const Gallery = ({ componentId }: NavigationProps) => (
  <>
    <ScreenHeader componentId={componentId} cleverTapProps={{ name: 'Gallery' }} style={styles.header}>
      Gallery
    </ScreenHeader>
    <ScrollView contentContainerStyle={styles.content}>
      {SECTIONS.map(({ title, Example }) => (
        <View key={title} style={styles.section}>
          <Text role="heading" aria-level={2} predefined="Title3">
            {title}
          </Text>
          <Example componentId={componentId} />
        </View>
      ))}
    </ScrollView>
  </>
);

const styles = StyleSheet.create({
  header: { marginBottom: 0 },
  content: { paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT, paddingVertical: 24, gap: 40 },
  section: { gap: 12 },
});
