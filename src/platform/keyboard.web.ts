import { Keyboard } from 'react-native';

// A phone's browser lays its keyboard over the page unless it is told to make room, as Android does for apps.
const viewport = document.querySelector<HTMLMetaElement>('meta[name=viewport]');
if (viewport) viewport.content += ', interactive-widget=resizes-content';

/** What a toolbar or a pinch takes of the view is less than this; a keyboard takes more. */
const LOWEST_KEYBOARD = 120;

/** A browser has no events for its keyboard, but the part of the page that stays visible shrinks by it. */
export function onKeyboardHeight(listener: (height: number) => void) {
  const view = window.visualViewport;
  if (!view) return () => undefined;
  let known = 0;
  const measure = () => {
    const covered = Math.round(window.innerHeight - view.height * view.scale - view.offsetTop);
    const height = covered < LOWEST_KEYBOARD ? 0 : covered;
    if (height !== known) listener((known = height));
  };
  view.addEventListener('resize', measure);
  return () => view.removeEventListener('resize', measure);
}

export const dismissKeyboard = () => Keyboard.dismiss();
