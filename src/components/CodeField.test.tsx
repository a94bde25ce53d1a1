import { fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';

import { getSentEvents } from '@/platform/telemetry';

import { CodeField } from './CodeField';

function Code({ start = '' }) {
  const [code, setCode] = useState(start);
  const props = { value: code, setValue: setCode, cellCount: 4, cleverTap: { name: 'code' } };
  return <CodeField accessibilityLabel="Código" {...props} />;
}

test('the code field sends a "filled" event each time its code becomes complete', () => {
  const start = getSentEvents().length;
  const filled = () =>
    getSentEvents()
      .slice(start)
      .filter(({ name }) => name === 'Input code filled').length;
  render(<Code />);
  const field = screen.getByLabelText<HTMLInputElement>('Código');
  const type = (text: string) => {
    fireEvent.change(field, { target: { value: text } });
    return [field.value, filled()];
  };
  expect(type('123')).toEqual(['123', 0]);
  expect(type('1234')).toEqual(['1234', 1]);
  expect(type('12345')).toEqual(['1234', 1]);
  expect(type('123')).toEqual(['123', 1]);
  expect(type('Tu código: 98-76.')).toEqual(['9876', 2]);
});
