import { act, renderHook } from '@testing-library/react';

import { useBusy } from './useBusy';

test('an action that was started twice is running until both have ended', async () => {
  const ends: (() => void)[] = [];
  const { result } = renderHook(() => useBusy(() => new Promise<void>((end) => ends.push(end))));
  const [start] = result.current;
  act(() => void [start(), start()]);
  const seen = [result.current[1]];
  for (const end of ends) {
    await act(() => Promise.resolve(end()));
    seen.push(result.current[1]);
  }
  expect(seen).toEqual([true, true, false]);
});
