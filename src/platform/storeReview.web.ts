import { tellSandbox } from './sandbox';

export const hasStoreReview = () => Promise.resolve(true);

/** No store stands behind a browser: the page around the app tells that its prompt was asked for. */
export function requestStoreReview(): Promise<boolean> {
  tellSandbox({ storeReview: true });
  return Promise.resolve(true);
}
