import { awaitPromise } from './awaitPromise';
import { sharedCode } from './sharedCode';

const NEXT_TRY = 2000;

/** For code that something can do without for a while: in a browser, a lost network only makes it later. */
export async function loadPatiently<Module>(load: () => Promise<Module>): Promise<Module> {
  for (;;)
    try {
      await sharedCode();
      return await load();
    } catch {
      await awaitPromise(NEXT_TRY);
    }
}
