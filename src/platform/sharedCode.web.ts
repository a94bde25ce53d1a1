interface Page {
  /** The file of what several screens have in common. The build names it when the page doesn't load it by itself. */
  SHARED_CODE?: string;
  /** Loads a file once, and again only if that failed. */
  __loadBundleAsync?: (file: string) => Promise<void>;
}

const page = globalThis as Page;
const loadFile = page.__loadBundleAsync;
const PATIENCE = 8000;
/** What a file is asked for as, the next time. */
const names = new Map<string, string>();

/**
 * On a line that went dead a request never ends, and a browser doesn't ask twice for a file that it waits for. So what
 * takes long counts as failed, and is asked for under another name from then on, unless it comes after all.
 */
if (loadFile)
  page.__loadBundleAsync = async (file) => {
    const name = names.get(file) ?? file;
    const request = loadFile(name);
    const tooLong = new Promise<void>((_, fail) =>
      setTimeout(() => fail(new Error(`${file} takes too long`)), PATIENCE),
    );
    try {
      await Promise.race([request, tooLong]);
    } catch (error) {
      names.set(file, `${file}?${Date.now()}`);
      request.then(
        () => names.set(file, name),
        () => undefined,
      );
      throw error;
    }
  };

/** To be awaited before the code of any screen: what it imports must be there before it runs. */
export async function sharedCode() {
  if (page.SHARED_CODE) await page.__loadBundleAsync?.(page.SHARED_CODE);
}
