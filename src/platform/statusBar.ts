import { setStatusBarHidden, setStatusBarStyle } from 'expo-status-bar';

export interface StatusBarLook {
  /** The colour of its signs. */
  style?: 'light' | 'dark';
  visible?: boolean;
}

export function setStatusBar({ style = 'dark', visible = true }: StatusBarLook) {
  setStatusBarStyle(style);
  setStatusBarHidden(!visible, 'fade');
}
