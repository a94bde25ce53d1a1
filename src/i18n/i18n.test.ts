import dayjs from 'dayjs';

import { getInitialLocale } from '@/platform/locale';

import { englishText, hasText, t, type TextKey } from '.';
import { en } from './en';
import { es } from './es';

type Tree = { [member: string]: string | Tree };

const leaves = (tree: Tree, path = ''): [string, string][] =>
  Object.entries(tree).flatMap(([member, node]) =>
    typeof node === 'string'
      ? [[path + member, node] as [string, string]]
      : leaves(node, `${path}${member}.`),
  );

const withPlaceholders = (tree: Tree) =>
  leaves(tree).map(([key, text]) => [key, [...new Set(text.match(/{{\w+}}/g))].sort()]);

test('both languages hold the same texts with the same placeholders', () => {
  expect(withPlaceholders(en)).toEqual(withPlaceholders(es));
});

test('no English text is in Spanish, the official names of tax regimes excepted', () => {
  const spanish = /[áéíóúñ¡¿]|\b(el|la|para|tu)\b/i;
  const texts = leaves(en).filter(([key]) => !key.startsWith('common.fiscalRegimes.'));
  expect(texts.filter(([, text]) => spanish.test(text))).toEqual([]);
});

test.each([
  [['es-MX', 'en-US'], 'es'],
  [['en-GB'], 'en'],
  [['en'], 'en'],
  [['EN-US'], 'es'],
  [['pt-BR', 'en-US'], 'es'],
])('a device that prefers %j starts in %s', (languages, locale) => {
  const spy = Object.getOwnPropertyDescriptor(navigator, 'languages');
  Object.defineProperty(navigator, 'languages', { value: languages, configurable: true });
  expect(getInitialLocale()).toBe(locale);
  delete (navigator as { languages?: unknown }).languages;
  if (spy) Object.defineProperty(navigator, 'languages', spy);
});

test.each([
  ['es', 20, 'second', 'hace unos segundos', 'ahora'],
  ['en', 20, 'second', 'a few seconds ago', 'now'],
  ['es', 5, 'minute', 'hace 5m', '5m'],
  ['es', 3, 'month', 'hace 3mth', '3mth'],
  ['es', 2, 'year', 'hace 2 años', '2 años'],
  ['en', 2, 'year', '2y ago', '2y'],
] as const)('in "%s", %i %ss ago reads "%s" or "%s"', (locale, amount, unit, withSuffix, withoutSuffix) => {
  const then = dayjs().subtract(amount, unit).locale(locale);
  expect(then.fromNow()).toBe(withSuffix);
  expect(then.fromNow(true)).toBe(withoutSuffix);
});

test('placeholders are filled in, and an unknown key gives a general text, not the key', () => {
  expect(t('components.parkingRow.location', { distance: '$& 3 km' })).toBe('A $& 3 km');
  expect(t('errors.TEAPOT.title' as TextKey)).toBe('Sin información');
  expect(hasText('errors.constructor')).toBe(false);
  expect(hasText('errors.401.title')).toBe(true);
});

test('a text for the server is in English, whatever the language of the app', async () => {
  expect(t('growth.survey.response.FRIENDS')).toBe('Amigos / Referidos');
  expect(await englishText('growth.survey.response.FRIENDS')).toBe('Friends / Referrals');
});
