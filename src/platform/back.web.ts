/**
 * The browser's Back walks down a few entries that were laid for it. One alone would not do: a second quick press would
 * leave the app before the first one was answered.
 */
const ENTRIES = 6;

const placeOf = (state: unknown) => (state as { backEntry?: number } | null)?.backEntry ?? null;

const isAlertOpen = () => !!document.querySelector('body > :not(#root) [role="dialog"][aria-modal="true"]');

/** An alert stands over all screens. A phone gives it the press; here it listens to Escape. */
function closeAlert() {
  const isOpen = isAlertOpen();
  if (isOpen) document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }));
  return isOpen;
}

/** Typing is left by it only where a sheet or a dialog can be closed. */
const isTyping = (target: EventTarget | null) =>
  target instanceof Element && target.matches('input, textarea') && !target.closest('[aria-modal="true"]');

export function listenToBack(handler: () => boolean) {
  let current = placeOf(history.state) ?? 0;
  /**
   * Laid while the page is being used, never as it opens: if it is being loaded anew just then, the browser keeps them
   * behind the new page, and the next press of Back would leave the app.
   */
  const refill = () => {
    const place = placeOf(history.state);
    if (place === null) history.replaceState({ backEntry: 0 }, '');
    for (current = place ?? 0; current < ENTRIES;) history.pushState({ backEntry: ++current }, '');
  };

  function onPopState({ state }: PopStateEvent) {
    const next = placeOf(state);
    if (next === null) return;
    const presses = current - next;
    current = next;
    if (presses <= 0) return;
    const isLeaving = !Array.from({ length: presses }, () => closeAlert() || handler()).every(Boolean);
    if (isLeaving) history.go(-(current + 1));
    // A page that has nothing before it stays, and needs its entries again.
    else if (current === 0) refill();
  }

  // As on a phone with a keyboard; but it never leaves the app.
  function onKeyUp(event: KeyboardEvent) {
    if (event.key === 'Escape' && !event.isComposing && !isAlertOpen() && !isTyping(event.target)) handler();
  }

  window.addEventListener('popstate', onPopState);
  window.addEventListener('pointerdown', refill, true);
  window.addEventListener('keydown', refill, true);
  window.addEventListener('keyup', onKeyUp, true);
  return () => {
    window.removeEventListener('popstate', onPopState);
    window.removeEventListener('pointerdown', refill, true);
    window.removeEventListener('keydown', refill, true);
    window.removeEventListener('keyup', onKeyUp, true);
  };
}
