import { AppState } from 'react-native';

export type AppStateName = 'active' | 'background' | 'inactive';

/** Tells each change between foreground and background; gives what stops it. */
export function onAppState(listener: (state: AppStateName) => void) {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'active' || state === 'background' || state === 'inactive') listener(state);
  });
  return () => subscription.remove();
}
