/**
 * The browser's Back walks down a few entries that were laid for it, and once it rests they are ready again. One entry
 * alone would not do: a second quick press would leave the app before the first one was answered.
 */
const ENTRIES = 6;
const REST = 400;

const placeOf = (state: unknown) => (state as { backEntry?: number } | null)?.backEntry ?? null;

/** An alert stands over all screens. A phone gives it the press; here it listens to Escape. */
function closeWindow() {
  const isOpen = !!document.querySelector('body > :not(#root) [role="dialog"][aria-modal="true"]');
  if (isOpen) document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }));
  return isOpen;
}

export function listenToBack(handler: () => boolean) {
  // After a reload the entries are still there.
  let place = placeOf(history.state);
  if (place === null) {
    history.replaceState({ backEntry: 0 }, '');
    for (let entry = 1; entry <= ENTRIES; entry++) history.pushState({ backEntry: entry }, '');
    place = ENTRIES;
  }
  let current = place;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const refill = () => {
    if (current < ENTRIES) history.go(ENTRIES - current);
  };

  function onPopState({ state }: PopStateEvent) {
    const next = placeOf(state);
    if (next === null) return;
    const presses = current - next;
    current = next;
    if (presses <= 0) return;
    const isLeaving = !Array.from({ length: presses }, () => closeWindow() || handler()).every(Boolean);
    if (isLeaving) history.go(-(current + 1));
    clearTimeout(timer);
    // A page that has nothing before it stays, and needs its entries again.
    timer = setTimeout(refill, current === 0 && !isLeaving ? 0 : REST);
  }

  refill();
  window.addEventListener('popstate', onPopState);
  return () => {
    clearTimeout(timer);
    window.removeEventListener('popstate', onPopState);
  };
}
