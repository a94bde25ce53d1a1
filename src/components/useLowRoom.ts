import { useState } from 'react';
import { type LayoutChangeEvent } from 'react-native';

/** Most screens with a picture need this much for both, the picture and what the screen is there for. */
const FOR_BOTH = 470;

/** Given to what holds a picture: whether the keyboard, or a low window, leaves no room for it. */
export function useLowRoom(forBoth = FOR_BOTH) {
  const [isLow, setIsLow] = useState(false);
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => setIsLow(nativeEvent.layout.height < forBoth);
  return { isLow, onLayout };
}
