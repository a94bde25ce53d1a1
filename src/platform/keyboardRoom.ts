export interface KeyboardRoom {
  height: number;
  /** How much of the app lies under it: nothing where the window itself has made room. */
  covers: number;
}

export const NO_KEYBOARD: KeyboardRoom = { height: 0, covers: 0 };
