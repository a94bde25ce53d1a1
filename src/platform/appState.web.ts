import { type AppStateName } from './appState';

export type { AppStateName };

export function onAppState(listener: (state: AppStateName) => void) {
  const tell = () => listener(document.visibilityState === 'visible' ? 'active' : 'background');
  document.addEventListener('visibilitychange', tell);
  return () => document.removeEventListener('visibilitychange', tell);
}
