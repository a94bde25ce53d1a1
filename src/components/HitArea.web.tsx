import { type Insets, View } from 'react-native';

/** A clear layer that catches presses beside the content. Can go once react-native-web knows `hitSlop`. */
export function HitArea({ slop }: { slop?: Insets | number | null }) {
  if (!slop) return null;
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof slop === 'number' ? { top: slop, right: slop, bottom: slop, left: slop } : slop;
  return <View style={{ position: 'absolute', top: -top, right: -right, bottom: -bottom, left: -left }} />;
}
