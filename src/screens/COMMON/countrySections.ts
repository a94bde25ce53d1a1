import { countryList, countryName } from '@/core/constants/countries';
import { generateSectionListData } from '@/core/facade/lists';
import { toBaseLetters } from '@/core/facade/text';

/** Without accents, so that "mexico" finds "México". */
const plain = (text: string) =>
  toBaseLetters(text)
    .replace(/[^a-z ]/gi, '')
    .trim()
    .toUpperCase();

/** Finds countries that begin like the text and have its letters in their names, or the one with that code. */
export function searchCountries(text: string) {
  const countries = countryList
    .map((country) => {
      const name = plain(countryName(country));
      return { country, name, letter: name.charAt(0) };
    })
    .sort((a, b) => (a.name < b.name ? -1 : 1));
  const [letters, first] = [plain(text), text.charAt(0).toUpperCase()];
  const found = countries.filter(
    ({ country, name, letter }) => country.code === letters || (letter === first && name.includes(letters)),
  );
  const isSearch = countries.some(({ letter }) => letter === first);
  return generateSectionListData(isSearch ? found : countries, 'letter');
}
