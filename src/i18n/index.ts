import { GET_WALLET_QUERY } from '@/core/documents/payments';
import { currentLocale } from '@/core/facade/locale';
import { getGraphQLClient, getStateStore } from '@/core/store';
import { changeAppLocale } from '@/core/store/app/actions';
import { isLocale, type Locale } from '@/platform/locale';

import {
  findText,
  isLoaded,
  loadCatalogue,
  loadTexts as loadTextsOf,
  type Placeholders,
  type TextKey,
} from './catalogues';
import './relativeTime';

export { type TextKey } from './catalogues';

type Value = string | number;

/**
 * A key written out demands exactly the placeholders of its text. A key put together at run time is cast
 * (`t(`errors.${code}.message` as TextKey)`) or checked with `hasText`, and takes any values or none.
 */
type Values<Key extends TextKey> = TextKey extends Key
  ? [values?: Record<string, Value>]
  : [Placeholders<Key>] extends [never]
    ? []
    : [values: Record<Placeholders<Key>, Value>];

const fill = (text: string, values: Record<string, Value> = {}) =>
  text.replace(/{{(\w+)}}/g, (_, name: string) => String(values[name] ?? ''));

const find = (key: string) => {
  const current = getCurrentLocale();
  return findText(current, key) ?? findText(current === 'es' ? 'en' : 'es', key);
};

export const getCurrentLocale = currentLocale;

/** Whether there are words for a key that was put together at run time. */
export const hasText = (key: string): key is TextKey => find(key) !== undefined;

/** The text in the language of this moment. */
export function t<Key extends TextKey>(key: Key, ...[values]: Values<Key>): string {
  // A code that the catalogues don't know must not reach the user as a raw key.
  return fill(find(key) ?? find('common.noInfo') ?? '', values);
}

/** For what the back end wants in English whatever the user reads. */
export async function englishText(key: TextKey): Promise<string> {
  await loadCatalogue('en');
  return findText('en', key) ?? '';
}

let wanted: Locale | undefined;

function applyLocale(locale: Locale) {
  getStateStore().dispatch(changeAppLocale(locale));
  // This request tells the server the new language; nobody waits for the answer.
  getGraphQLClient()
    .query({ query: GET_WALLET_QUERY, fetchPolicy: 'no-cache' })
    .catch(() => undefined);
}

/** Takes any code that the server names; the app keeps its language when it doesn't speak that one. */
export function setLocale(locale: string | null | undefined): void {
  if (!isLocale(locale)) return;
  wanted = locale;
  if (isLoaded(locale)) return applyLocale(locale);
  // Without the catalogue (no network) the old language stays, and a later choice may have overtaken this one.
  loadCatalogue(locale).then(
    () => wanted === locale && applyLocale(locale),
    () => undefined,
  );
}

/** Start-up awaits this once the store stands, before anything is drawn. */
export const loadTexts = () => loadTextsOf(getCurrentLocale());

const i18n = { t, getCurrentLocale, setLocale };
export const useI18n = () => i18n;
