import { getStateStore } from '../store';
import { sessionOf } from './session';

const currentSession = () => sessionOf(getStateStore().getState());

let last: Promise<unknown> = Promise.resolve();

/**
 * Changes of the user's record go one after the other: side by side, a slow answer or a repeat would put an older wish
 * over a newer one. What comes back after a sign-out concerns nobody any more, and never ends.
 */
export async function inTurn<T>(change: () => Promise<T>): Promise<T> {
  const session = currentSession();
  const turn = last.then(change, change);
  last = turn;
  try {
    return await turn;
  } finally {
    if (currentSession() !== session) await new Promise(() => undefined);
  }
}
