const PATIENCE = 8000;

/**
 * On a line that went dead a request for a script never ends, and a browser doesn't ask twice for one that it waits
 * for. So what takes long is fetched beside it, until one of the two has come.
 */
async function fetchBeside(script: HTMLScriptElement) {
  while (script.isConnected) {
    const signal = AbortSignal.timeout(PATIENCE);
    try {
      const response = await fetch(script.src, { cache: 'no-store', signal });
      const code = response.ok && (await response.text());
      if (code && script.isConnected) {
        document.head.append(Object.assign(document.createElement('script'), { textContent: code }));
        script.dispatchEvent(new Event('load'));
        return;
      }
    } catch {
      // Asked for again as long as somebody waits for it.
    }
    await new Promise((resolve) => setTimeout(resolve, 1000));
  }
}

// The loader takes a script away when it has come, and when it has failed.
new MutationObserver((changes) => {
  for (const added of changes.flatMap(({ addedNodes }) => Array.from(addedNodes)))
    if (added instanceof HTMLScriptElement && added.src) setTimeout(() => void fetchBeside(added), PATIENCE);
}).observe(document.head, { childList: true });

export {};
