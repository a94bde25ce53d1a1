import { type FocusEvent, type View } from 'react-native';

/** Whether keys have moved the focus to what lies below the lower edge of the view that hears of it. */
export function isFocusBelow({ target, currentTarget }: FocusEvent) {
  const [element, view] = [target, currentTarget] as unknown as [HTMLElement, HTMLElement];
  const { top, height } = element.getBoundingClientRect();
  const isReached = element.tabIndex >= 0 && element.matches(':focus-visible');
  return isReached && top + height / 2 > view.getBoundingClientRect().bottom;
}

function takes(element: HTMLElement) {
  if (document.activeElement === element) return true;
  element.tabIndex = -1;
  element.style.outline = 'none';
  element.focus({ preventScroll: true });
  return document.activeElement === element;
}

/** What names a screen or a sheet, the plainest first. */
const HEADINGS = 'h1, h2, h3, [role="heading"]';
const NAMES = [HEADINGS, '[aria-modal="true"]'];

/** A heading whose words are still awaited says nothing. */
const says = ({ ariaLabel, textContent }: HTMLElement) => !!(ariaLabel || textContent);

const nameTakes = (element: HTMLElement) =>
  NAMES.some((kind) =>
    [...element.querySelectorAll<HTMLElement>(kind)].some((name) => says(name) && takes(name)),
  );

const LONGEST_WAIT = 5000;

/** An earlier view that still looks for its heading would take the focus back to where it begins. */
let looking: MutationObserver | undefined;

/** On what holds the view, and so on no control of it or around it. */
const isAstray = (current: Element | null, view: Element) => !current || current.contains(view);

/**
 * Keys and screen readers go on from the first heading of the screen around it, or of the view itself where that lies
 * over one. A heading that comes or is replaced as the content loads takes the focus as well, until the user moves it.
 */
export function land(view: View) {
  const element = view as unknown as HTMLElement;
  const around = element.closest<HTMLElement>('main') ?? element;
  let landed: Element | null = null;
  const isFree = () => document.activeElement === landed || isAstray(document.activeElement, element);
  const settle = () => {
    if (nameTakes(around) || takes(element)) landed = document.activeElement;
  };
  looking?.disconnect();
  settle();
  if (!landed) return;
  const content = new MutationObserver(() => {
    // On its way from one control to the next the focus is nowhere for a moment, too.
    if (isFree()) setTimeout(() => looking === content && isFree() && settle());
  });
  content.observe(around, { childList: true, subtree: true, attributeFilter: ['style'] });
  looking = content;
  setTimeout(() => content.disconnect(), LONGEST_WAIT);
}

/** What had the focus may be gone, or out of reach: keys and screen readers go on here then. */
export function leadFocus(view: View) {
  const current = document.activeElement;
  if (isAstray(current, view as unknown as Element) || current?.closest('[inert]')) land(view);
}

/** Returns the way back to what has the focus now. */
export function rememberFocus() {
  const current = document.activeElement as HTMLElement | null;
  return () => current?.focus({ preventScroll: true });
}
