import { type FocusEvent } from 'react-native';

/** Keys have moved the focus to what lies below the edge of the view that hears of it, or hasn't faded in yet. */
export function isFocusOutOfSight(event: FocusEvent) {
  const [element, view] = [event.target, event.currentTarget] as unknown as HTMLElement[];
  if (!element?.matches(':focus-visible')) return false;
  const { top, height } = element.getBoundingClientRect();
  const edge = view!.getBoundingClientRect().bottom;
  return top + height / 2 > edge || !element.checkVisibility({ checkOpacity: true });
}
