import { type ReactElement, useEffect, useRef } from 'react';
import { type FlatList, type StyleProp, type ViewStyle } from 'react-native';

import { Carousel } from '@/components';

interface SelfAdvancingProps<Item> {
  data: readonly Item[];
  renderItem: (item: Item) => ReactElement;
  itemWidth: number;
  margin: number;
  every: number;
  /** Nobody sees it: it stays where it is. */
  paused?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A carousel that moves on by itself and begins anew after its last item. A hand on it has the say. */
export function SelfAdvancing<Item extends { id: string }>({
  data,
  itemWidth,
  margin,
  every,
  paused = false,
  style,
  ...rest
}: SelfAdvancingProps<Item>) {
  const list = useRef<FlatList<Item>>(null);
  const place = useRef(0);
  const isHeld = useRef(false);
  const step = itemWidth + margin;
  useEffect(() => {
    if (paused || data.length < 2) return;
    const timer = setInterval(() => {
      if (isHeld.current) return;
      place.current = (place.current + 1) % data.length;
      list.current?.scrollToOffset({ offset: place.current * step, animated: true });
    }, every);
    return () => clearInterval(timer);
  }, [paused, data.length, every, step]);

  return (
    <Carousel
      {...rest}
      ref={list}
      data={data}
      itemWidth={itemWidth}
      margin={margin}
      keyExtractor={({ id }) => id}
      scrollEnabled={data.length > 1}
      scrollEventThrottle={64}
      onScroll={({ nativeEvent }) => {
        if (isHeld.current) place.current = Math.round(nativeEvent.contentOffset.x / step);
      }}
      onTouchStart={() => void (isHeld.current = true)}
      onTouchEnd={() => void (isHeld.current = false)}
      onTouchCancel={() => void (isHeld.current = false)}
      style={style}
    />
  );
}
