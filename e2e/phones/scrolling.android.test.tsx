import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { FlatList, View } from 'react-native';

import { SCREEN_WIDTH } from '@/core/device';

const FRAME = 17;
const data = ['a', 'b', 'c'].map((id) => ({ id }));
const findNative = (has: (props: Record<string, unknown>) => boolean) =>
  screen.UNSAFE_root.findAll(({ type, props }) => typeof type === 'string' && has(props))[0]!;
const scroller = () => findNative((props) => 'scrollEventThrottle' in props);
const pass = (time: number) => act(() => jest.advanceTimersByTime(time));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the offers that advance by themselves start again after the last one', async () => {
  const { SelfAdvancing } = await import('@/screens/plaza/SelfAdvancing');
  const [width, end] = [390, 616];
  let x = 0;
  let told = 0;
  jest.spyOn(FlatList.prototype, 'scrollToOffset').mockImplementation(({ offset }) => {
    const from = x;
    const way = Math.min(offset, end) - from;
    const { scrollEventThrottle } = scroller().props as { scrollEventThrottle: number };
    for (let frame = 1; way && frame <= 15; frame++) {
      x = from + (way * frame) / 15;
      const now = Date.now() + frame * FRAME;
      // An event that comes too soon is dropped, also if it is the last one.
      if (scrollEventThrottle >= Math.max(17, now - told)) continue;
      told = now;
      const nativeEvent = {
        contentOffset: { x },
        contentSize: { width: width + end },
        layoutMeasurement: { width },
      };
      fireEvent.scroll(scroller(), { nativeEvent });
    }
  });
  render(<SelfAdvancing data={data} itemWidth={312} margin={15} renderItem={() => <View />} />);
  const rests = data.map(() => (pass(6000), x));
  expect(rests).toEqual([327, end, 0]);
  // A touch that becomes a drag is cancelled. The finger still holds the list.
  for (const event of ['touchStart', 'touchCancel', 'scrollBeginDrag']) fireEvent(scroller(), event);
  pass(6000);
  expect(x).toBe(0);
  fireEvent(scroller(), 'scrollEndDrag', { nativeEvent: {} });
  pass(6000);
  expect(x).toBe(327);
});

test.each([
  ['narrow', 90],
  ['wide', 288],
])('each swipe over %s cards brings the next one', async (_, itemWidth) => {
  const { Carousel } = await import('@/components/Carousel');
  render(<Carousel data={data} itemWidth={itemWidth} margin={15} renderItem={() => <View />} />);
  const { snapToInterval, snapToAlignment } = scroller().props as Record<string, unknown>;
  const interval = Number(snapToInterval);
  const inFront = snapToAlignment === 'center' ? (SCREEN_WIDTH - interval) / 2 : 0;
  let x = 0;
  for (let swipe = 1; swipe <= 3; swipe++) {
    const finger = x + 50;
    // The scroll view rounds the finger's place, not that of a centred card, to whole cards.
    x = Math.ceil(finger / interval) * interval - inFront;
    expect(x).toBeGreaterThan(finger);
  }
});
