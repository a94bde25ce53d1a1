import { browserTable } from './browserTable';

/**
 * A browser has no keychain. The credentials are encrypted with a key that scripts can use but never read out, and
 * both lie in the browser's own database.
 */
const KEY = 'key';

interface Sealed {
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
}

const inTable = browserTable('credentials');

let key: Promise<CryptoKey> | undefined;

async function findKey() {
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  const known = await inTable<CryptoKey | undefined>((table) => {
    const request = table.get(KEY) as IDBRequest<CryptoKey | undefined>;
    // In the same transaction, so that two windows that start together end up with one key.
    request.onsuccess = () => request.result ?? table.put(made, KEY);
    return request;
  });
  return known ?? made;
}
const getKey = () => (key ??= findKey());

const encrypted = {
  async getItem(name: string): Promise<string | null> {
    const sealed = await inTable<Sealed | undefined>(
      (table) => table.get(name) as IDBRequest<Sealed | undefined>,
    );
    if (!sealed) return null;
    const { iv, data } = sealed;
    return new TextDecoder().decode(
      await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, await getKey(), data),
    );
  },
  async setItem(name: string, value: string): Promise<void> {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const text = new TextEncoder().encode(value);
    const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await getKey(), text);
    await inTable((table) => table.put({ iv, data } satisfies Sealed, name));
  },
  async removeItem(name: string): Promise<void> {
    await inTable((table) => table.delete(name));
  },
};

/** Where a page may not encrypt (an address that is neither https nor this machine), nothing outlives the page. */
const memory = new Map<string, string>();
const untilThePageCloses: typeof encrypted = {
  getItem: (name) => Promise.resolve(memory.get(name) ?? null),
  setItem: (name, value) => Promise.resolve(void memory.set(name, value)),
  removeItem: (name) => Promise.resolve(void memory.delete(name)),
};

const canEncrypt = 'indexedDB' in globalThis && !!(globalThis.crypto as Crypto | undefined)?.subtle;

/** Credentials, by name. */
export const secureStorage = canEncrypt ? encrypted : untilThePageCloses;
