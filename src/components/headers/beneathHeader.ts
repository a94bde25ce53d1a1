import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

/** Between a `ScreenHeader`'s bar and what stands below it. */
export const BELOW_BAR = 28;

/**
 * For the list or page below a `ScreenHeader`. It reaches up to the bar, so that what scrolls up fades out on the way;
 * at rest `content` stands where it would without this.
 */
export const beneathHeader = (content?: StyleProp<ViewStyle>) => ({
  style: styles.frame,
  contentContainerStyle: [styles.gap, content],
});

const styles = StyleSheet.create({
  frame: { marginTop: -BELOW_BAR },
  gap: { paddingTop: BELOW_BAR },
});
