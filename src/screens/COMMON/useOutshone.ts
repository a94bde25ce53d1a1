import { useEffect, useState, useSyncExternalStore } from 'react';

let made = 0;
let shown: readonly number[] = [];
const listeners = new Set<() => void>();

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

function change(next: readonly number[]) {
  shown = next;
  listeners.forEach((tell) => tell());
}

/** True while a newer notice is on screen: notices don't pile up, and one that outlasts the newer comes back. */
export function useOutshone(lasts = false) {
  const [own] = useState(() => (made += 1));
  useEffect(() => {
    if (lasts) return;
    change([...shown, own]);
    return () => change(shown.filter((other) => other !== own));
  }, [lasts, own]);
  const isOutshone = useSyncExternalStore(subscribe, () => Math.max(0, ...shown) > own);
  return isOutshone && !lasts;
}
