import { Pressable, StyleSheet, View } from 'react-native';

import { t } from '@/i18n';
import { Colors } from '@/theme';

interface ShadeProps {
  /** How much of what lies below is taken away. */
  strength?: number;
  /** A press beside the card closes it; without this nothing happens. */
  close?: () => unknown;
}

/** Darkens the whole screen behind a dialog or a sheet. */
export const Shade = ({ strength = 0.6, close }: ShadeProps) => (
  <>
    <View style={[StyleSheet.absoluteFill, styles.black, { opacity: strength }]} />
    {close && (
      <Pressable
        role="button"
        aria-label={t('common.close')}
        onPress={() => void close()}
        style={StyleSheet.absoluteFill}
      />
    )}
  </>
);

const styles = StyleSheet.create({ black: { backgroundColor: Colors.PureBlack } });
