import { BackHandler } from 'react-native';

/** Android's back button. The handler answers false when there is nothing to go back to: the app is then left. */
export function listenToBack(handler: () => boolean) {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
