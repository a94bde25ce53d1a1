import { loadPatiently } from './loadPatiently';

test('code that a lost network cut off is asked for until it is there', async () => {
  jest.useFakeTimers();
  const load = jest.fn(() => Promise.resolve('here')).mockRejectedValueOnce(new Error('lost'));
  const loaded = loadPatiently(load);
  await jest.advanceTimersByTimeAsync(3000);
  expect(await loaded).toBe('here');
  expect(load).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});
