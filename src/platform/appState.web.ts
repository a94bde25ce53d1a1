import { type AppStateName } from './appState';

export type { AppStateName };

const ASKED = ['camera', 'geolocation'] as PermissionName[];

export function onAppState(listener: (state: AppStateName) => void) {
  const end = new AbortController();
  const { signal } = end;
  const tell = () => listener(document.visibilityState === 'visible' ? 'active' : 'background');
  document.addEventListener('visibilitychange', tell, { signal });

  // A phone's question for a permission covers the app for a moment, a browser's doesn't.
  const uncover = () => {
    listener('inactive');
    tell();
  };
  for (const name of ASKED)
    navigator.permissions?.query({ name }).then(
      (permission) => permission.addEventListener('change', uncover, { signal }),
      () => undefined,
    );
  return () => end.abort();
}
