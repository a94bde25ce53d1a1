import { type FocusEvent, type View } from 'react-native';

/** Whether keys have moved the focus to what lies below the lower edge of the view that hears of it. */
export function isFocusBelow({ target, currentTarget }: FocusEvent) {
  const [element, view] = [target, currentTarget] as unknown as [HTMLElement, HTMLElement];
  const { top, height } = element.getBoundingClientRect();
  const isReached = element.tabIndex >= 0 && element.matches(':focus-visible');
  return isReached && top + height / 2 > view.getBoundingClientRect().bottom;
}

/** What had the focus may be gone, or out of reach: keys and screen readers go on from here then. */
export function leadFocus(view: View) {
  const element = view as unknown as HTMLElement;
  const current = document.activeElement;
  if (current && current !== document.body && !current.closest('[inert]')) return;
  element.tabIndex = -1;
  element.style.outline = 'none';
  element.focus({ preventScroll: true });
}
