import { listenToBack } from './back';

test('a press of Back counts also after the browser went forward without a word, as it does for a new window', () => {
  const back = jest.fn(() => true);
  const stop = listenToBack(back);
  const last = history.state as { backEntry: number };
  const press = (backEntry: number) => {
    history.replaceState({ backEntry }, '');
    window.dispatchEvent(new PopStateEvent('popstate', { state: { backEntry } }));
  };

  press(last.backEntry - 1);
  history.replaceState(last, '');
  window.dispatchEvent(new Event('pointerdown'));
  press(last.backEntry - 1);
  expect(back).toHaveBeenCalledTimes(2);
  stop();
});
