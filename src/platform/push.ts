import { deviceQueries } from './device';

/**
 * The push service as the app calls it. No vendor is linked in: the device has its subscription id, which the back
 * end keeps, and nothing is sent to it.
 */
const service = { started: false, user: '' };

export function startPush() {
  service.started = true;
}

/** Ties the device's subscription to the user. */
export function loginPush(userId: string) {
  service.user = userId;
}

/** The same for as long as the app is installed; null before the service has started. */
export async function getPushId(): Promise<string | null> {
  const id = service.started && (await deviceQueries.uniqueId());
  return id ? `push-${id}` : null;
}
