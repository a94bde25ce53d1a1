import { isAvailableAsync, requestReview } from 'expo-store-review';

export const hasStoreReview = isAvailableAsync;

/** Asks the store for its review prompt. True when it was asked; whether the prompt shows is the store's decision. */
export async function requestStoreReview(): Promise<boolean> {
  if (!(await isAvailableAsync())) return false;
  await requestReview();
  return true;
}
