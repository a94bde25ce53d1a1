import { countryList } from '@/core/constants/countries';
import { readLocaleFrom } from '@/i18n';

import { searchCountries } from './countrySections';

test('every country has a code of its own, a place in one section and a dial code', () => {
  expect(countryList).toHaveLength(246);
  expect(new Set(countryList.map(({ code }) => code)).size).toBe(246);
  const listed = searchCountries('').flatMap(({ data }) => data.map(({ country }) => country));
  expect(listed).toHaveLength(246);
  expect(new Set(listed)).toEqual(new Set(countryList));
  expect(countryList.filter(({ dial_code }) => !/^\+[1-9]\d{0,3}$/.test(dial_code))).toEqual([]);
});

test.each([
  ['MX', { name: 'Mexico', spanish: 'México', flag: '🇲🇽', dial_code: '+52' }],
  ['AX', { name: 'Åland Islands', dial_code: '+358' }],
  ['DO', { name: 'Dominican Republic', dial_code: '+1849' }],
  ['KY', { dial_code: '+345' }],
  ['AN', { name: 'Netherlands Antilles', flag: '', dial_code: '+599' }],
])('%s is listed with the dial code that accounts are stored with', (code, entry) => {
  expect(countryList.find((country) => country.code === code)).toMatchObject(entry);
});

const all = { letters: 25, names: 246 };
test.each([
  ['mex', 'en', { letters: 'M', names: ['Mexico'] }],
  ['M', 'en', { letters: 'M', names: 23 }],
  ['united', 'en', { letters: 'U', names: ['United Arab Emirates', 'United Kingdom', 'United States'] }],
  ['us', 'en', { letters: 'U', names: ['United States'] }],
  ['costa rica', 'en', { letters: 'C', names: ['Costa Rica'] }],
  ['ica', 'en', { letters: 0, names: [] }],
  ['x', 'en', all],
  ['1', 'en', all],
  [' mex', 'en', all],
  ['Åland', 'en', all],
  ['mexico', 'es', { letters: 'M', names: ['Mexico'] }],
  ['Alemania ', 'es', { letters: 'A', names: ['Germany'] }],
  ['estados u', 'es', { letters: 'E', names: ['United States'] }],
  ['us', 'es', { letters: 'E', names: ['United States'] }],
] as const)('searching for "%s" in %s finds the right countries', (text, locale, { letters, names }) => {
  readLocaleFrom(() => locale);
  const found = searchCountries(text);
  const entries = found.flatMap(({ data }) => data.map(({ country }) => country.name));
  expect(typeof letters === 'number' ? found.length : found[0]?.title).toBe(letters);
  expect(typeof names === 'number' ? entries.length : entries).toEqual(names);
});
