/** A browser shows the page's own first picture. */
export const keepSplash = () => undefined;
export const hideSplash = () => undefined;
