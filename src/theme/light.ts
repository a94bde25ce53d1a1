import { StyleSheet } from 'react-native';

import { isAndroid } from '@/platform/device';

import { Colors } from './colors';
import {
  type ButtonGroup,
  type ButtonStyles,
  type CommonStyles,
  type TextInputStyles,
  type Theme,
  type Typography,
} from './types';

const heavy = isAndroid ? '800' : '700';
const bold = isAndroid ? '700' : '600';
const regular = isAndroid ? '500' : '400';

const color = Colors.Black;

export const lightTextStyles = {
  link: { color: Colors.DarkCyan, fontWeight: '500' },
  LargeTitle: { color, fontSize: 26, lineHeight: 36, fontWeight: heavy },
  Title2: { color, fontSize: 20, lineHeight: 28, fontWeight: heavy },
  Title3: { color, fontSize: 18, lineHeight: 26, fontWeight: heavy },
  Headline: { color, fontSize: 16, lineHeight: 24, fontWeight: bold },
  Body: { color, fontSize: 16, lineHeight: 24, fontWeight: regular },
  Callout: { color, fontSize: 15, lineHeight: 20 },
  CalloutBold: { color, fontSize: 15, lineHeight: 20, fontWeight: bold },
  Subhead: { color, fontSize: 14, lineHeight: 20 },
  SubheadBold: { color, fontSize: 14, lineHeight: 20, fontWeight: bold },
  Footnote: { color, fontSize: 13, lineHeight: 17 },
  Caption1: { color, fontSize: 12, lineHeight: 18 },
  Overline: { color, fontSize: 12, lineHeight: 17, fontWeight: bold },
  Overline2: { color, fontSize: 12, lineHeight: 18, fontWeight: bold },
  Caption2: { color, fontSize: 11, lineHeight: 16 },
  Caption2Bold: { color, fontSize: 11, lineHeight: 16, fontWeight: bold },
  Caption3: { color, fontSize: 12, lineHeight: 14 },
  lightGray: { color: Colors.LightGray },
  darkGray: { color: Colors.DarkGray },
} as const satisfies Record<string, Typography>;

const label = { textAlign: 'center', marginTop: 'auto', marginBottom: 'auto', marginHorizontal: 8 } as const;
const box = { borderRadius: 12, minHeight: 50, paddingHorizontal: 8 } as const;
const labelText = { ...label, fontSize: 16, fontWeight: bold } as const;

const main = Colors.DarkCyan;
const primary = {
  container: { ...box, backgroundColor: main },
  text: { ...labelText, color: Colors.White },
  containerDisabled: { backgroundColor: Colors.DarkGray },
  textDisabled: { color: Colors.White },
  loading: { color: Colors.White, backgroundColor: main, fontSize: 32 },
} satisfies ButtonStyles;

const inverse = {
  container: { ...box, backgroundColor: Colors.Background, borderWidth: 1, borderColor: Colors.DarkCyan },
  text: { ...labelText, color: Colors.DarkCyan },
  containerDisabled: { borderColor: Colors.Gray },
  textDisabled: { color: Colors.Gray },
  loading: { color: Colors.White, backgroundColor: Colors.DarkCyan, fontSize: 28 },
} satisfies ButtonStyles;

const small = { borderRadius: 8, minHeight: 32 };
const smallText = { fontSize: lightTextStyles.Footnote.fontSize };

export const lightButtonStyles: ButtonGroup & { secondary: ButtonStyles } = {
  primary,
  inverse,
  mini: {
    ...primary,
    container: { ...primary.container, ...small },
    text: { ...primary.text, ...smallText },
    loading: { ...primary.loading, fontSize: 17 },
  },
  mini_inverse: {
    ...inverse,
    container: { ...inverse.container, ...small },
    text: { ...inverse.text, ...smallText },
    loading: { color: Colors.White, backgroundColor: Colors.DarkCyan, fontSize: 17 },
  },
  link: {
    container: {},
    text: { ...label, ...smallText, color: Colors.DarkCyan, textDecorationLine: 'underline' },
    containerDisabled: {},
    textDisabled: { color: Colors.DarkGray },
  },
  secondary: {
    container: { ...box, backgroundColor: Colors.DarkCyanLighter },
    text: { ...labelText, color: Colors.DarkCyan },
    containerDisabled: primary.containerDisabled,
    textDisabled: primary.textDisabled,
    loading: { color: Colors.White, backgroundColor: Colors.DarkCyan, fontSize: 28 },
  },
};

export const lightCommonStyles: CommonStyles = {
  defaults: { color },
  screen: { backgroundColor: Colors.Background },
  border: { borderColor: Colors.DarkGray },
  card: { backgroundColor: Colors.Background },
  shadow: {
    shadowColor: Colors.DarkGray,
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.3,
    shadowRadius: 4,
    elevation: 2,
  },
  tabs: {
    label: { color, fontWeight: bold },
    selectedIcon: { color: Colors.DarkCyan },
    selectedLabel: { color: Colors.DarkCyan },
  },
  inverse: { screen: { backgroundColor: Colors.Black }, text: { color: Colors.White } },
};

export const lightTextInputStyles: { primary: TextInputStyles } = {
  primary: {
    title: lightTextStyles.Subhead,
    titleFocused: { ...lightTextStyles.Overline, color: Colors.DarkCyan, fontWeight: bold },
    titleHasValue: { ...lightTextStyles.Overline, color, fontWeight: bold },
    titleDisabled: { color: Colors.DarkGray },
    titleError: { color: Colors.Red },
    inputContainer: {
      position: 'relative',
      backgroundColor: Colors.Transparent,
      flexDirection: 'row',
      alignItems: 'center',
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: lightCommonStyles.border.borderColor,
      borderRadius: 8,
      paddingLeft: 12,
      paddingRight: 4,
      minHeight: 45,
    },
    errorContainer: { borderColor: Colors.Red, borderWidth: 1 },
    focusedContainer: { borderColor: Colors.DarkCyan, borderWidth: 1 },
    disabledContainer: { borderColor: Colors.DarkGray },
    input: { ...lightTextStyles.Body, flex: 1 },
    inputFocused: {},
    inputDisabled: { color: Colors.DarkGray },
    footer: { ...lightTextStyles.Footnote, marginLeft: 12, marginTop: 2 },
    footerFocused: {},
    footerDisabled: { color: Colors.DarkGray },
    footerError: { color: Colors.Red },
  },
};

export const lightTheme: Theme = {
  colors: Colors,
  common: lightCommonStyles,
  button: lightButtonStyles,
  card: {},
  text: lightTextStyles,
  textInput: lightTextInputStyles,
};
