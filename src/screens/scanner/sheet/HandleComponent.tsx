import { useBottomSheet } from '@gorhom/bottom-sheet';
import { createContext, useContext, useRef } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { FadeIn, useAnimatedStyle, withTiming } from 'react-native-reanimated';

import { Touchable } from '@/components/Touchable';
import { t } from '@/i18n';
import { Colors } from '@/theme';

interface HandleProps {
  show: boolean;
  hasHeader: boolean;
  isUp: boolean;
  onPress(): void;
}

/** A context, since the sheet would build its handle anew for each new property. */
export const HandleInput = createContext<HandleProps | null>(null);

export function Handle() {
  const input = useContext(HandleInput);
  return input && (input.show || input.hasHeader) && <HandleComponent {...input} />;
}

/**
 * The bar by which the sheet is dragged or, with a press, moved; below a header an empty strip keeps its place. There it
 * fades where it stands: the sheet may be on its way already.
 */
export function HandleComponent({ show, isUp, onPress }: HandleProps) {
  const { animatedPosition: position } = useBottomSheet();
  const from = useRef<number>(undefined);
  const fade = useAnimatedStyle(() => ({
    opacity: withTiming(Number(show), { duration: show ? 200 : 100 }),
  }));
  return (
    <Animated.View entering={FadeIn.duration(200)} style={[styles.place, show && styles.apart]}>
      <Animated.View aria-hidden={!show} pointerEvents={show ? 'auto' : 'none'} style={fade}>
        <Touchable
          aria-label={t('screens.scanner.handle')}
          aria-expanded={isUp}
          disabled={!show}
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
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  place: { marginTop: 16, alignSelf: 'center' },
  apart: { marginBottom: 12 },
  bar: { width: 60, height: 6, borderRadius: 24, backgroundColor: Colors.Gray },
});
