import { type AppStateName } from './appState';

export type { AppStateName };

const ASKED = ['camera', 'geolocation'] as PermissionName[];

export function onAppState(listener: (state: AppStateName) => void) {
  const tell = () => listener(document.visibilityState === 'visible' ? 'active' : 'background');
  // A phone's question for a permission covers the app for a moment, a browser's doesn't.
  const uncover = () => {
    listener('inactive');
    tell();
  };

  document.addEventListener('visibilitychange', tell);
  // Not every browser knows every name.
  const asked = ASKED.map((name) => navigator.permissions?.query({ name }).catch(() => undefined));
  for (const permission of asked)
    void permission?.then((known) => known?.addEventListener('change', uncover));

  return () => {
    document.removeEventListener('visibilitychange', tell);
    for (const permission of asked)
      void permission?.then((known) => known?.removeEventListener('change', uncover));
  };
}
