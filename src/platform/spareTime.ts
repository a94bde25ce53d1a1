/** Nothing is left to fetch on a phone: the app's code came with it. */
export const spareTime: (() => Promise<void>) | null = null;
