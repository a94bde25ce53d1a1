import { loadPatiently } from './loadPatiently';

test('code that failed to load is requested again until it arrives', async () => {
  jest.useFakeTimers();
  const load = jest.fn(() => Promise.resolve('here')).mockRejectedValueOnce(new Error('lost'));
  const loaded = loadPatiently(load);
  await jest.advanceTimersByTimeAsync(3000);
  expect(await loaded).toBe('here');
  expect(load).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});
