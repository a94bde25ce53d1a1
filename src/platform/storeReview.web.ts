import { tellSandbox } from './sandbox';

export const hasStoreReview = () => Promise.resolve(true);

/** Browsers have no store, so the page around the app is told that the prompt was requested. */
export function requestStoreReview(): Promise<boolean> {
  tellSandbox({ storeReview: true });
  return Promise.resolve(true);
}
