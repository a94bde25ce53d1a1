import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

import { Icon, Loading } from '@/components';
import { t } from '@/i18n';
import { Colors, MIDDLE } from '@/theme';

const CIRCLE = 34;
const CHANGE = { transitionProperty: 'backgroundColor', transitionDuration: 300 } as const;

interface StageRowProps {
  loading?: boolean;
  success?: boolean;
  failed?: boolean;
  /** Draws the connector to the next row. */
  showLine?: boolean;
  lineColor?: string;
  failedColor?: string;
  children?: ReactNode;
}

/** One step of a payment. It hasn't begun if it is neither `loading` nor `success` nor `failed`. */
export function TransactionStageRender({
  loading = false,
  success = false,
  failed = false,
  showLine = false,
  lineColor = Colors.Gray,
  failedColor = Colors.alternativeRed,
  children,
}: StageRowProps) {
  const state = success ? 'done' : failed ? 'failed' : loading ? 'loading' : 'waiting';
  const colors = { done: Colors.Green, failed: failedColor, loading: Colors.Black, waiting: Colors.Gray };
  const color = colors[state];
  return (
    <View style={[styles.row, state === 'waiting' && styles.notBegun]}>
      <View style={styles.way}>
        <Animated.View
          accessible
          role="img"
          aria-label={t(`common.step.${state}`)}
          style={[styles.circle, { backgroundColor: color }, CHANGE]}
        >
          <Animated.View key={color} entering={FadeIn.duration(300)}>
            {state === 'done' && <Icon name="check" size={16} color={Colors.White} />}
            {state === 'failed' && <Icon name="close" size={16} color={Colors.White} />}
            {state === 'loading' && <Loading size={20} otherColor={Colors.Gray} />}
          </Animated.View>
        </Animated.View>
        {showLine && <View style={[styles.line, { backgroundColor: lineColor }]} />}
      </View>
      <View style={styles.content}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  notBegun: { opacity: 0.5 },
  row: { flexDirection: 'row' },
  way: { alignItems: 'center', marginRight: 16 },
  circle: { width: CIRCLE, height: CIRCLE, borderRadius: CIRCLE / 2, ...MIDDLE },
  // Grows with the text beside it, so that it always reaches the next circle.
  line: { flexGrow: 1, width: 2, minHeight: 36, borderRadius: 4, marginVertical: 8 },
  // The first line of the words stands level with the circle.
  content: { flex: 1, paddingTop: 5, paddingBottom: 12 },
});
