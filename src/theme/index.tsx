import { createContext, type ReactNode, useContext, useMemo } from 'react';

import { getStateStore } from '@/core/store';
import { isAndroid } from '@/platform/device';
import { setStatusBar } from '@/platform/statusBar';

import { darkTheme } from './dark';
import { serveFonts } from './fonts';
import { lightTheme } from './light';
import { type Theme } from './types';

export { Colors } from './colors';
export { type ButtonType, type TextVariant, type Theme } from './types';

export const themes = { light: lightTheme, dark: darkTheme };

export const getDefaultMode = () => 'light';

export const ThemeContext = createContext<{ mode: string; theme: Theme }>({
  mode: getDefaultMode(),
  theme: lightTheme,
});

export const useTheme = () => useContext(ThemeContext);

/** Stands above the store's provider, so it reads the store itself: a screen takes a new theme when it opens. */
export function ThemeManager({ children }: { children: ReactNode }) {
  const mode = getStateStore()?.getState().app.theme ?? getDefaultMode();
  const value = useMemo(() => ({ mode, theme: mode === 'dark' ? darkTheme : lightTheme }), [mode]);
  return <ThemeContext.Provider value={value}>{children}</ThemeContext.Provider>;
}

serveFonts();
setStatusBar({ style: isAndroid ? 'light' : 'dark' });
