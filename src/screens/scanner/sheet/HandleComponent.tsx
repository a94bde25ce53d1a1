import { useBottomSheet } from '@gorhom/bottom-sheet';
import { createContext, useContext, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';

import { Touchable } from '@/components/Touchable';
import { t } from '@/i18n';
import { Colors } from '@/theme';

interface HandleProps {
  show: boolean;
  hasHeader: boolean;
  onPress(): void;
}

/** A context, since the sheet would build its handle anew for each new property. */
export const SheetIsUp = createContext(false);

/** The bar by which the sheet is dragged or, with a press, moved; below a header an empty strip keeps its place. */
export function HandleComponent({ show, hasHeader, onPress }: HandleProps) {
  const { animatedPosition: position } = useBottomSheet();
  const isUp = useContext(SheetIsUp);
  const from = useRef<number>(undefined);
  if (!show) return hasHeader ? <View style={styles.strip} /> : null;
  return (
    <Animated.View entering={FadeIn.duration(200)} exiting={FadeOut.duration(100)} style={styles.place}>
      <Touchable
        aria-label={t('screens.scanner.handle')}
        aria-expanded={isUp}
        hitSlop={{ top: 26, bottom: 12 }}
        onPressIn={() => (from.current = position.get())}
        onPress={() => {
          const before = from.current;
          // A screen reader's press has no beginning.
          from.current = undefined;
          // A mouse that has dragged the sheet ends with a press.
          if (before === undefined || before === position.get()) onPress();
        }}
        style={styles.bar}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  place: { marginTop: 16, marginBottom: 12, alignSelf: 'center' },
  bar: { width: 60, height: 6, borderRadius: 24, backgroundColor: Colors.Gray },
  strip: { height: 6, marginTop: 16 },
});
