import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { getAnimatedStyle } from 'react-native-reanimated';

import { TitledListScreen } from '@/components/headers/TitledListScreen';
import { isAndroid } from '@/platform/device';

const FRAME = 17;
const findNative = (has: (props: Record<string, unknown>) => boolean) =>
  screen.UNSAFE_root.findAll(({ type, props }) => typeof type === 'string' && has(props))[0]!;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** A list under a large title. Both share 700 points, and a slow finger pushes the list up. */
function pushList(contentHeight: number, way: number) {
  render(<TitledListScreen header={{ componentId: 'LIST', title: 'Promociones', icon: null }} />);
  const titleHeight = () => {
    const box = findNative(
      ({ jestAnimatedStyle: style }) => !!style && 'height' in (style as { value: object }).value,
    );
    return (getAnimatedStyle(box) as { height: number }).height;
  };
  const listHeight = () => 700 - titleHeight();
  let y = 0;
  const tell = (event: string) => {
    const layoutMeasurement = { height: listHeight() };
    const nativeEvent = { contentOffset: { y }, contentSize: { height: contentHeight }, layoutMeasurement };
    fireEvent(
      findNative((props) => 'scrollEventThrottle' in props),
      event,
      { nativeEvent },
    );
  };
  const scrollTo = (next: number) => {
    y = Math.max(0, Math.min(next, contentHeight - listHeight()));
    tell('scroll');
    act(() => jest.advanceTimersByTime(FRAME));
    return titleHeight();
  };
  /** Until the title rests. */
  const rest = (at: number) => Array.from({ length: 15 }, () => scrollTo(at)).at(-1)!;

  tell('scrollBeginDrag');
  const heights = [titleHeight()];
  // Android's list knows the finger's place only as the distance from its own upper edge.
  const place = (finger: number) => finger - (isAndroid ? titleHeight() : 0);
  let last = place(600);
  for (let finger = 597; finger > 600 - way; finger -= 3) {
    const now = place(finger);
    const moved = last - now;
    last = now;
    heights.push(scrollTo(y + moved));
  }
  tell('scrollEndDrag');
  rest(y);
  return { heights, rest, hidden: contentHeight - listHeight() - y };
}

test('the title above a list only shrinks while the list is slowly pushed up, then follows each fling', () => {
  const { heights, rest } = pushList(3000, 100);
  expect(heights).toEqual([...heights].sort((a, b) => b - a));
  expect([rest(100), rest(0), rest(300)]).toEqual([16, 132, 16]);
});

test.each([620, 680, 720])('the end of a list of %i points stays in view', (height) => {
  expect(pushList(height, 300).hidden).toBeCloseTo(0);
});
