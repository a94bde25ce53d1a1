import { type CountryEntry, countryList } from '@/core/constants/countries';
import { defaultFeatureFlags } from '@/core/store/featureFlags/defaults';

/** Pairs of digits. */
export const PHONE_MASK = '99 99 99 99 99 99 99 9';
export const SHORTEST_PHONE = 9;

export const findCountry = (code: string): CountryEntry =>
  countryList.find((country) => country.code === code) ?? countryList.find(({ code: two }) => two === 'MX')!;

export const digitsOf = (text: string) => text.replace(/\s/g, '');

/** What is left without its dial code has ten digits at least: Brazil's own 55 99123 4567 begins like one. */
const WHOLE = 10;

/** A pasted number may bring the dial code that stands before the field already. */
export function withoutDialCode({ dial_code }: CountryEntry, text: string) {
  const [digits, dialled] = [digitsOf(text), dial_code.slice(1)];
  const isTwice = digits.startsWith(dialled) && digits.length - dialled.length >= WHOLE;
  return isTwice ? digits.slice(dialled.length) : text;
}

export const fullNumber = ({ dial_code }: CountryEntry, text: string) => dial_code + digitsOf(text);

/** The pattern comes from the remote flags; one that is no pattern must not lock everybody out. */
export function isValidPhone(phone: string, pattern: string) {
  try {
    return new RegExp(pattern).test(phone);
  } catch {
    return new RegExp(defaultFeatureFlags.phoneRegex).test(phone);
  }
}
