import dayjs from 'dayjs';
import en from 'dayjs/locale/en';
import es from 'dayjs/locale/es';
import relativeTime from 'dayjs/plugin/relativeTime';

const short = { m: '1m', mm: '%dm', h: '1h', hh: '%dh', d: '1d', dd: '%dd', M: '1mth', MM: '%dmth' };

/** "now" stands alone; inside "in ..." or "... ago" it needs another wording. */
const seconds = (alone: string, framed: string) => (_: number, withoutFrame: boolean) =>
  withoutFrame ? alone : framed;

const WORDING = {
  es: {
    ...short,
    future: 'en %s',
    past: 'hace %s',
    s: seconds('ahora', 'unos segundos'),
    y: '1 año',
    yy: '%d años',
  },
  en: { ...short, future: 'in %s', past: '%s ago', s: seconds('now', 'a few seconds'), y: '1y', yy: '%dy' },
};

// The library accepts functions too. The cast can go once its types do.
const wordingOf = (locale: keyof typeof WORDING) => WORDING[locale] as unknown as ILocale['relativeTime'];

dayjs.extend(relativeTime);
dayjs.locale({ ...en, relativeTime: wordingOf('en') }, undefined, true);
export const spanish = { ...es, relativeTime: wordingOf('es') };
dayjs.locale(spanish, undefined, true);
