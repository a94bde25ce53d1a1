import { type ScreenId } from '@/core/screens';

let current: ScreenId | null = null;

/** The overlay that was opened last. Most overlays don't reset this when they close. */
export const getCurrentOverlay = () => current;
export const setCurrentOverlay = (screenId: ScreenId) => void (current = screenId);
export const clearCurrentOverlay = () => void (current = null);
