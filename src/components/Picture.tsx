import { Image, type ImageProps } from 'expo-image';

/** A picture beside words that say the same, so that screen readers pass over it. */
export const Picture = (props: ImageProps) => <Image accessibilityLabel="" contentFit="contain" {...props} />;
