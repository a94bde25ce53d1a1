import { getCalendars, getLocales } from 'expo-localization';

/** Where the device says it is at home. */
export function getRegion() {
  const [locale] = getLocales();
  return {
    deviceLocale: locale?.languageTag ?? null,
    country: locale?.regionCode ?? null,
    timezone: getCalendars()[0]?.timeZone ?? null,
  };
}
