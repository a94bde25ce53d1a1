interface Page {
  /** The file of what several screens have in common. The build names it when the page doesn't load it by itself. */
  SHARED_CODE?: string;
  /** Loads a file once, and again only if that failed. */
  __loadBundleAsync?: (file: string) => Promise<void>;
}

/** To be awaited before the code of any screen: what it imports must be there before it runs. */
export async function sharedCode() {
  const { SHARED_CODE, __loadBundleAsync } = globalThis as Page;
  if (SHARED_CODE) await __loadBundleAsync?.(SHARED_CODE);
}
