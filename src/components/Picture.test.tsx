import { fireEvent, render, screen } from '@testing-library/react';

import { Picture } from './Picture';

test('a picture that the network lost leaves no broken frame, and is asked for again once there is one', () => {
  render(<Picture source="/gift.svg" accessibilityLabel="Gift" />);
  const lost = screen.getByAltText('Gift');
  fireEvent.error(lost);
  expect(getComputedStyle(lost).opacity).toBe('0');

  fireEvent.online(window);
  const next = screen.getByAltText('Gift');
  expect(next).not.toBe(lost);
  fireEvent.load(next);
  expect(getComputedStyle(next).opacity).not.toBe('0');

  render(<Picture source={{ uri: undefined }} accessibilityLabel="None" />);
  expect(getComputedStyle(screen.getByAltText('None')).opacity).toBe('0');
});
