import { Image, type ImageProps } from 'expo-image';

import { spareTime } from '@/platform/spareTime';

/** A picture beside words that say the same, so that screen readers pass over it. */
export const Picture = (props: ImageProps) => <Image accessibilityLabel="" contentFit="contain" {...props} />;

/** In a browser the app's pictures come over the network. Those that tell of its loss have to be there before. */
export async function fetchPicturesAhead(pictures: number[]) {
  await spareTime?.();
  if (spareTime) await Promise.allSettled(pictures.map((picture) => Image.loadAsync(picture)));
}
