import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

/** Between a `ScreenHeader`'s bar and what stands below it. */
export const BELOW_BAR = 28;

/** Extends the list or page below a `ScreenHeader` up to the bar, so that content fades out on the way. */
export const beneathHeader = (content?: StyleProp<ViewStyle>) => ({
  style: styles.frame,
  contentContainerStyle: [styles.gap, content],
});

const styles = StyleSheet.create({
  frame: { marginTop: -BELOW_BAR },
  gap: { paddingTop: BELOW_BAR },
});
