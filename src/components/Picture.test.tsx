import { fireEvent, render, screen } from '@testing-library/react';

import { Picture } from './Picture';

test('a picture that failed to load is hidden, and loads again once the browser is online', () => {
  render(<Picture source="/gift.svg" accessibilityLabel="Gift" />);
  const failed = screen.getByAltText('Gift');
  fireEvent.error(failed);
  expect(getComputedStyle(failed).opacity).toBe('0');

  fireEvent.online(window);
  const retried = screen.getByAltText('Gift');
  expect(retried).not.toBe(failed);
  fireEvent.load(retried);
  expect(getComputedStyle(retried).opacity).not.toBe('0');

  render(<Picture source={{ uri: undefined }} accessibilityLabel="None" />);
  expect(getComputedStyle(screen.getByAltText('None')).opacity).toBe('0');
});
