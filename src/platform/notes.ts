import { browserTable } from './browserTable';
import { storage } from './storage';

/** Gets the text that a note has, and gives the one that it shall have. */
type Change = (text: string | null) => string;

const inTable = browserTable('userNotes');

const inDatabase = (name: string, change: Change): Promise<unknown> =>
  inTable((table) => {
    const request = table.get(name) as IDBRequest<string | undefined>;
    request.onsuccess = () => void table.put(change(request.result ?? null), name);
    return request;
  });

let last: Promise<unknown> = Promise.resolve();

function inStorage(name: string, change: Change): Promise<unknown> {
  const turn = last.then(async () => storage.setItem(name, change(await storage.getItem(name))));
  last = turn.catch(() => undefined);
  return turn;
}

const hasDatabase = 'indexedDB' in globalThis;

/**
 * Reads and writes a note in one go: of two windows that do it at once, the second reads what the first has written.
 * The storage can't promise that in a browser, not even under a lock: each window reads a copy of it that lags behind.
 */
export const changeNote = hasDatabase ? inDatabase : inStorage;

/** Elsewhere they lie in the storage, and go with what else is there. */
export const forgetNotes = async (isNeeded: (text: string) => boolean) =>
  hasDatabase &&
  inTable((table) => {
    const request = table.openCursor();
    request.onsuccess = () => {
      const note = request.result;
      if (note && !isNeeded(note.value as string)) note.delete();
      note?.continue();
    };
    return request;
  });
