import { type ScreenId } from '@/core/screens';

let current: ScreenId | null = null;

/** The overlay that was opened last, whether or not it is still there. */
export const getCurrentOverlay = () => current;
export const setCurrentOverlay = (screenId: ScreenId) => void (current = screenId);
export const clearCurrentOverlay = () => void (current = null);
