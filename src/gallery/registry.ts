import { type ScreenRegistryEntry } from '@/core/screens';

/** Phones have no sandbox around them. */
export const galleryScreens: ScreenRegistryEntry[] = [];
