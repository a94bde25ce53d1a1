import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** What phones take for the longest time between the taps of a double one. */
const DOUBLE_TAP = 300;

/** Takes the touches meant for what lies below. Phones leave out a view that shows nothing, unless told to keep it. */
export const TouchShield = () => <View collapsable={false} style={StyleSheet.absoluteFill} />;

/**
 * The second tap of a double one is meant for what has just been covered or replaced: it would close a sheet that is
 * still rising, or press a button that nobody has read.
 */
export function SecondTapShield() {
  const [isDue, setIsDue] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsDue(false), DOUBLE_TAP);
    return () => clearTimeout(timer);
  }, []);
  return isDue && <TouchShield />;
}
