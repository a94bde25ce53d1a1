import { deviceQueries } from './device';

let appKey = '';

/** A browser gets no notifications, but the back end learns an id, as it does from phones. */
export const push = {
  initialize(key: string) {
    appKey = key;
  },

  login: (_userId: string) => undefined,

  async getId(): Promise<string | null> {
    const id = appKey && (await deviceQueries.uniqueId());
    return id ? `push-${id}` : null;
  },

  on: () => undefined,
};
