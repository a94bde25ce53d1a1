interface Page {
  /** Loads a file once, and again only if that failed. */
  __loadBundleAsync?: (file: string) => Promise<void>;
}

const page = globalThis as Page;
const loadFile = page.__loadBundleAsync;
const PATIENCE = 8000;
const here = new Set<string>();
const late = new Map<string, Promise<void>>();

/**
 * On a line that went dead a request never ends, and a browser doesn't ask twice for a file that it waits for. So what
 * takes long counts as failed, and is asked for under another name the next time. Whichever comes first will do. Can go
 * once Expo's own loader does so.
 */
if (loadFile)
  page.__loadBundleAsync = async (file) => {
    if (here.has(file)) return;
    const earlier = late.get(file);
    const request = earlier ? Promise.any([earlier, loadFile(`${file}?${Date.now()}`)]) : loadFile(file);
    const tooLong = new Promise<void>((_, fail) =>
      setTimeout(() => fail(new Error(`${file} takes too long`)), PATIENCE),
    );
    try {
      await Promise.race([request, tooLong]);
      here.add(file);
    } catch (error) {
      late.set(file, request);
      throw error;
    }
  };

/** The file of what several screens have in common. The build names it when the page doesn't load it by itself. */
const file = document.documentElement.dataset.sharedCode;

/** To be awaited before the code of any screen: what it imports must be there before it runs. */
export async function sharedCode() {
  if (file) await page.__loadBundleAsync?.(file);
}
