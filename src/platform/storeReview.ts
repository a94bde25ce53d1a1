import { isAvailableAsync, requestReview } from 'expo-store-review';

export const hasStoreReview = isAvailableAsync;

/** True if the store was asked for its review prompt. Whether the prompt shows is the store's decision. */
export async function requestStoreReview(): Promise<boolean> {
  if (!(await isAvailableAsync())) return false;
  await requestReview();
  return true;
}
