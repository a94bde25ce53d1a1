import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { Touchable } from '@/components/Touchable';

test('of two presses that a busy phone reports at once only the first counts', async () => {
  const run = jest.fn();
  render(<Touchable accessibilityLabel="Go" onPress={run} />);
  const tap = () => fireEvent.press(screen.getByRole('button'));
  tap();
  tap();
  expect(run).toHaveBeenCalledTimes(1);
  await act(() => Promise.resolve());
  tap();
  expect(run).toHaveBeenCalledTimes(2);
});
