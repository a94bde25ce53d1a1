import { type FocusEvent } from 'react-native';

/** Whether keys have moved the focus to what lies below the lower edge of the view that hears of it. */
export function isFocusBelow({ target, currentTarget }: FocusEvent) {
  const [element, view] = [target, currentTarget] as unknown as [HTMLElement, HTMLElement];
  const { top, height } = element.getBoundingClientRect();
  return element.matches(':focus-visible') && top + height / 2 > view.getBoundingClientRect().bottom;
}
