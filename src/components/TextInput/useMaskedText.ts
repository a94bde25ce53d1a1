import { type RefObject, useLayoutEffect, useRef } from 'react';
import { type TextInput } from 'react-native';

import { applyMask, type MaskProps, moveCaret } from './mask';

/** In a browser the field is an element that tells and takes the caret's place; phones keep the caret themselves. */
type Field = { selectionStart?: number | null; setSelectionRange?(from: number, to: number): void };

export function useMaskedText(field: RefObject<TextInput | null>, value: string, mask: MaskProps | false) {
  const caret = useRef<number>(undefined);
  const text = mask ? applyMask(value, mask).text : value;

  useLayoutEffect(() => {
    if (caret.current === undefined) return;
    (field.current as Field | null)?.setSelectionRange?.(caret.current, caret.current);
    caret.current = undefined;
  }, [field, text]);

  const read = (typed: string) => {
    if (!mask) return { text: typed, raw: undefined };
    const masked = applyMask(typed, mask);
    const at = (field.current as Field | null)?.selectionStart;
    if (typeof at === 'number') caret.current = moveCaret(typed, at, masked.text);
    return masked;
  };
  return { text, read };
}
