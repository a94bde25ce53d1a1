import { type StatusBarLook } from './statusBar';

/** A page has no status bar of its own: the browser keeps it. */
export const setStatusBar = (_look: StatusBarLook) => {};
