import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Heading } from '@/components';
import { SIDE_BY_SIDE } from '@/theme';

interface SectionProps {
  title?: string;
  beside?: ReactNode;
  children?: ReactNode;
}

export const Section = ({ title, beside, children }: SectionProps) => (
  <View style={styles.section}>
    {!!title && (
      <View style={styles.header}>
        <Heading style={styles.title}>{title}</Heading>
        {beside}
      </View>
    )}
    {children}
  </View>
);

const styles = StyleSheet.create({
  section: { marginBottom: 32 },
  header: { ...SIDE_BY_SIDE, justifyContent: 'space-between', gap: 8, minHeight: 44 },
  title: { flexShrink: 1 },
});
