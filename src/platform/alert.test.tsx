import { act, fireEvent, render, screen } from '@testing-library/react';

import { alert, AlertHost } from './alert';

const pressed: string[] = [];
const pressEscape = () => fireEvent.keyUp(document, { key: 'Escape' });
const button = (text: string, style?: 'cancel') => ({ text, style, onPress: () => pressed.push(text) });

it('shows alerts one after the other, each until it is answered', () => {
  render(<AlertHost />);
  act(() => {
    alert('Sign out?', 'You can come back.', [button('Stay', 'cancel'), button('Sign out')]);
    alert('Copied');
  });
  fireEvent.click(screen.getByRole('button', { name: 'Sign out' }));
  expect(screen.queryByText('Sign out?')).toBeNull();

  // An alert without a way to cancel waits for its answer.
  pressEscape();
  fireEvent.click(screen.getByRole('button', { name: 'OK' }));
  expect(pressed).toEqual(['Sign out']);
});

it('treats Escape as a press on the cancel button', () => {
  render(<AlertHost />);
  act(() => alert('Sign out?', undefined, [button('Stay', 'cancel'), button('Sign out')]));
  pressEscape();
  expect(pressed.at(-1)).toBe('Stay');
  expect(screen.queryByText('Sign out?')).toBeNull();
});
