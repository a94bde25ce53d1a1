import { useRef, useState } from 'react';
import { type LayoutChangeEvent, type ScrollView } from 'react-native';

import { useWhen } from '@/hooks/useWhen';

import { type BillingKey } from './rules';

const ABOVE = 30;

/** Scrolls to a wrong field or, once the keyboard opens for the e-mail, to the button at the end. */
export function useFieldScroll() {
  const scroll = useRef<ScrollView>(null);
  const rows = useRef<Partial<Record<BillingKey, number>>>({});
  const [focused, setFocused] = useState<BillingKey>();
  const [isKeyboardVisible, setKeyboardVisible] = useState(false);

  useWhen(focused === 'email' && isKeyboardVisible, () => scroll.current?.scrollToEnd());

  return {
    scroll,
    setFocused,
    setKeyboardVisible,
    rowProps: (key: BillingKey) => ({
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => void (rows.current[key] = nativeEvent.layout.y),
    }),
    show(key?: BillingKey) {
      const y = key && rows.current[key];
      if (y !== undefined) scroll.current?.scrollTo({ y: y - ABOVE });
    },
  };
}
