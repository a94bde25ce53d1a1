import { config } from './config';

let defaults: Record<string, string> = {};
let fetched: Record<string, string> = {};
let fetchedAt = -Infinity;
const settings = { minimumFetchIntervalMillis: 0, fetchTimeMillis: 15_000 };

const asText = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value));
const asTexts = (values: object) =>
  Object.fromEntries(Object.entries(values).map(([key, value]) => [key, asText(value)]));

/** The values that the back end sets for every installed app, as texts by key. */
export const remoteConfig = {
  setDefaults(values: object) {
    defaults = asTexts(values);
  },
  setConfigSettings(changed: Partial<typeof settings>) {
    Object.assign(settings, changed);
  },
  async fetchAndActivate() {
    if (Date.now() - fetchedAt < settings.minimumFetchIntervalMillis) return;
    const abort = new AbortController();
    const timer = setTimeout(() => abort.abort(), settings.fetchTimeMillis);
    try {
      const response = await fetch(config.FLAGS_URL, { signal: abort.signal, cache: 'no-store' });
      if (!response.ok) throw new Error(`The remote configuration answered ${response.status}`);
      fetched = asTexts((await response.json()) as object);
      fetchedAt = Date.now();
    } finally {
      clearTimeout(timer);
    }
  },
  getAll: (): Record<string, string> => ({ ...defaults, ...fetched }),
};
