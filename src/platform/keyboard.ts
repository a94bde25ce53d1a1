import { Keyboard } from 'react-native';

/** Tells the keyboard's height when it has shown, and 0 when it has hidden; gives what stops it. */
export function onKeyboardHeight(listener: (height: number) => void) {
  const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
    listener(endCoordinates.height),
  );
  const hidden = Keyboard.addListener('keyboardDidHide', () => listener(0));
  return () => {
    shown.remove();
    hidden.remove();
  };
}

export const dismissKeyboard = () => Keyboard.dismiss();
