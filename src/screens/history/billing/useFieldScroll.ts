import { useEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, type ScrollView } from 'react-native';

import { type BillingKey } from './rules';

const ABOVE = 30;

/** Brings a wrong field into view. The last fields come with the button that follows them. */
export function useFieldScroll() {
  const scroll = useRef<ScrollView>(null);
  const rows = useRef<Partial<Record<BillingKey, number>>>({});
  const [focused, setFocused] = useState<BillingKey>();
  const [isKeyboardVisible, setKeyboardVisible] = useState(false);

  useEffect(() => {
    if (focused === 'email' && isKeyboardVisible) scroll.current?.scrollToEnd();
  }, [focused, isKeyboardVisible]);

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
