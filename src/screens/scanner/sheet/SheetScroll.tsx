import { BottomSheetScrollView, type BottomSheetScrollViewMethods } from '@gorhom/bottom-sheet';
import { type ComponentProps, useEffect, useRef } from 'react';

interface SheetScrollProps extends ComponentProps<typeof BottomSheetScrollView> {
  isLow: boolean;
}

/** The content of a sheet that can be low. It scrolls only while that is raised, and is back at its top afterwards. */
export function SheetScroll({ isLow, ...props }: SheetScrollProps) {
  const scroller = useRef<BottomSheetScrollViewMethods>(null);
  useEffect(() => {
    if (isLow) scroller.current?.scrollTo({ y: 0, animated: false });
  }, [isLow]);
  return <BottomSheetScrollView ref={scroller} scrollEnabled={!isLow} {...props} />;
}
