import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type LayoutChangeEvent, type ScrollView } from 'react-native';

import { type BillingKey } from './rules';

const BELOW = 16;
const ABOVE = 30;

/** Keeps the field that is being filled above the keyboard, and brings a wrong one into view. */
export function useFieldScroll() {
  const scroll = useRef<ScrollView>(null);
  const rows = useRef<Partial<Record<BillingKey, { y: number; height: number }>>>({});
  const seen = useRef({ offset: 0, height: 0 });
  const [focused, setFocused] = useState<BillingKey>();
  const [isKeyboardVisible, setKeyboardVisible] = useState(false);

  const onScrollToFocused = useEffectEvent((key: BillingKey) => {
    const row = rows.current[key];
    const { offset, height } = seen.current;
    if (key === 'email') scroll.current?.scrollToEnd();
    else if (row && row.y + row.height > offset + height)
      scroll.current?.scrollTo({ y: row.y + row.height + BELOW - height });
  });
  useEffect(() => {
    if (focused && isKeyboardVisible) onScrollToFocused(focused);
  }, [focused, isKeyboardVisible]);

  return {
    setFocused,
    setKeyboardVisible,
    scrollProps: {
      ref: scroll,
      scrollEventThrottle: 16,
      onScroll: ({ nativeEvent }: { nativeEvent: { contentOffset: { y: number } } }) =>
        void (seen.current.offset = nativeEvent.contentOffset.y),
      onLayout: ({ nativeEvent }: LayoutChangeEvent) =>
        void (seen.current.height = nativeEvent.layout.height),
    },
    rowProps: (key: BillingKey) => ({
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => void (rows.current[key] = nativeEvent.layout),
    }),
    show(key?: BillingKey) {
      const row = key && rows.current[key];
      if (row) scroll.current?.scrollTo({ y: row.y - ABOVE });
    },
  };
}
