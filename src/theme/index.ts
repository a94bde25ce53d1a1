import { createContext, useContext } from 'react';
import { StyleSheet } from 'react-native';

import { isAndroid } from '@/platform/device';
import { setStatusBar } from '@/platform/statusBar';

import { Colors } from './colors';
import { darkTheme } from './dark';
import { serveFonts } from './fonts';
import { lightTheme } from './light';
import { type Theme } from './types';

export { Colors };
export { type ButtonType, type TextVariant, type Theme } from './types';

export const themes = { light: lightTheme, dark: darkTheme };

export const MARGIN_HORIZONTAL_DEFAULT = 20;
/** Takes all the room that is left. */
export const { FILL } = StyleSheet.create({ FILL: { flex: 1 } });
/** Puts the parts of a view beside each other, at the same height. */
export const SIDE_BY_SIDE = { flexDirection: 'row', alignItems: 'center' } as const;
/** Puts the content into the middle of its view. */
export const MIDDLE = { alignItems: 'center', justifyContent: 'center' } as const;
/** The thin line under a row or a section. */
export const UNDERLINE = { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: Colors.borderColor };

export const getDefaultMode = () => 'light';

export const ThemeContext = createContext<{ mode: string; theme: Theme }>({
  mode: getDefaultMode(),
  theme: lightTheme,
});

export const useTheme = () => useContext(ThemeContext);

serveFonts();
setStatusBar({ style: isAndroid ? 'light' : 'dark' });
