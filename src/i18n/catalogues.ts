import { type Locale, textsComeOverTheNetwork } from '@/platform/locale';

import { type es } from './es';

type Tree = { readonly [member: string]: string | Tree };

/** What another language must hold: the same members, any words. */
type SameMembers<T> = { readonly [K in keyof T]: T[K] extends string ? string : SameMembers<T[K]> };

type Leaves<T, Path extends string = ''> = {
  [K in keyof T & string]: T[K] extends string
    ? { key: `${Path}${K}`; text: T[K] }
    : Leaves<T[K], `${Path}${K}.`>;
}[keyof T & string];

type Texts = { [Leaf in Leaves<typeof es> as Leaf['key']]: Leaf['text'] };
type NamesIn<Text> = Text extends `${string}{{${infer Name}}}${infer Rest}` ? Name | NamesIn<Rest> : never;

/** The dotted path of a text, such as "common.retry". */
export type TextKey = keyof Texts;

/** The names that a text holds in double braces. */
export type Placeholders<Key extends TextKey> = NamesIn<Texts[Key]>;

const loaded: Partial<Record<Locale, Tree>> = {};

/**
 * Each catalogue is complete, because a browser loads only one and can't take a text from another. They can't
 * share a module either: it would be in the code that the screens share, which comes later.
 */
const loaders: Record<Locale, () => Promise<SameMembers<typeof es>>> = {
  es: async () => (await import('./es')).es,
  en: async () => (await import('./en')).en,
};

export const isLoaded = (locale: Locale) => locale in loaded;

export async function loadCatalogue(locale: Locale) {
  loaded[locale] ??= await loaders[locale]();
}

export async function loadTexts(shown: Locale) {
  await Promise.all(
    textsComeOverTheNetwork ? [loadCatalogue(shown)] : [loadCatalogue('es'), loadCatalogue('en')],
  );
}

export function findText(locale: Locale, key: string): string | undefined {
  let node: string | Tree | undefined = loaded[locale];
  for (const member of key.split('.')) {
    if (typeof node !== 'object' || !Object.hasOwn(node, member)) return undefined;
    node = node[member];
  }
  return typeof node === 'string' ? node : undefined;
}
