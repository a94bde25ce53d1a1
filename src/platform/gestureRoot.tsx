import { useEffect, useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { initialWindowMetrics } from 'react-native-safe-area-context';

import { isAndroid } from './device';
import { onKeyboardHeight } from './keyboard';

/** What the keyboard's height leaves out: the system's own bar below it. */
const SYSTEM_BAR = initialWindowMetrics?.insets.bottom ?? 0;

/** An app that reaches below Android's bars makes room for the keyboard itself. */
function useKeyboardRoom() {
  const [height, setHeight] = useState(0);
  useEffect(() => (isAndroid ? onKeyboardHeight(setHeight) : undefined), []);
  return height && height + SYSTEM_BAR;
}

export function GestureRoot({ style, children }: ViewProps) {
  const paddingBottom = useKeyboardRoom();
  return (
    <GestureHandlerRootView style={style}>
      <View style={[style, { paddingBottom }]}>{children}</View>
    </GestureHandlerRootView>
  );
}
