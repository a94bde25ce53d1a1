import { useEffect, useEffectEvent, useRef } from 'react';

/** What the server words itself is asked for again once the app speaks another language. */
export function useLanguageChange(locale: string, askAgain: () => unknown) {
  const shownIn = useRef(locale);
  const ask = useEffectEvent(askAgain);
  useEffect(() => {
    if (shownIn.current !== locale) ask();
    shownIn.current = locale;
  }, [locale]);
}
