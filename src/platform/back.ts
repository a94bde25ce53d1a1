import { BackHandler } from 'react-native';

/** Android's back button. The app is left if the handler returns false: there is nothing to go back to. */
export function listenToBack(handler: () => boolean) {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
