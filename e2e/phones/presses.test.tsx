import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { host } from '@/platform/navigation/service';
import { type RootNode } from '@/platform/navigation/state';
import { TabBar } from '@/platform/navigation/TabBar';

const run = jest.fn();
beforeEach(() => run.mockClear());
jest.spyOn(host, 'pressTab').mockImplementation(run);
const root = { stacks: [{ id: 'go', options: { bottomTab: { text: 'Go' } } }] } as RootNode;

test.each([
  ['control', <Touchable accessibilityLabel="Go" onPress={run} />],
  ['link', <Text aria-label="Go" onPress={run} />],
  ['tab', <TabBar root={root} options={{}} inset={0} />],
])('of two presses on a %s that a busy phone reports at once only the first counts', async (_, control) => {
  render(control);
  const tap = () => fireEvent.press(screen.getByLabelText('Go'));
  tap();
  tap();
  expect(run).toHaveBeenCalledTimes(1);
  await act(() => Promise.resolve());
  tap();
  expect(run).toHaveBeenCalledTimes(2);
});
