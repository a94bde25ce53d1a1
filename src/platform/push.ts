import { deviceQueries } from './device';
import { onSandboxMessage, tellSandbox } from './sandbox';

export type PushEvent = 'foregroundWillDisplay' | 'click';

let appKey = '';

/** Works without a vendor's library: notifications come only from the sandbox's page around the app. */
export const push = {
  initialize(key: string) {
    appKey = key;
  },

  /** Ties the device's subscription to the user. */
  login: (userId: string) => tellSandbox({ pushLogin: userId }),

  /** The same for as long as the app is installed; null before the service has started. */
  async getId(): Promise<string | null> {
    const id = appKey && (await deviceQueries.uniqueId());
    return id ? `push-${id}` : null;
  },

  on: (event: PushEvent, listener: (notification: unknown) => void) =>
    onSandboxMessage((message) => {
      if (message.push === event) listener(message.notification);
    }),
};
