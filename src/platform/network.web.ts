import { type Reachability } from './network';

export type { Reachability };

const RECHECK = 10_000;

export function onReachability(listener: (reachable: Reachability) => void) {
  const tell = () => listener(navigator.onLine);
  window.addEventListener('online', tell);
  window.addEventListener('offline', tell);
  // A browser tells a loss once, and a server on this machine may be there all the same: ask again while it lasts.
  const recheck = setInterval(() => {
    if (!navigator.onLine) tell();
  }, RECHECK);
  tell();
  return () => {
    window.removeEventListener('online', tell);
    window.removeEventListener('offline', tell);
    clearInterval(recheck);
  };
}

export const getReachability = (): Promise<Reachability> => Promise.resolve(navigator.onLine);

export const getNetworkAddress = (): Promise<string | null> => Promise.resolve(null);
