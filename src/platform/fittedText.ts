import { type RefObject } from 'react';
import { type Text, type TextProps } from 'react-native';

/** Phones make a text smaller by themselves. */
export const useFittedText = (_text: RefObject<Text | null>, _props: TextProps, _words: unknown) => {};
