import { render } from '@testing-library/react-native';
import { useState } from 'react';

import { MaskedInput } from '@/components/MaskedInput';
import { TextInput } from '@/components/TextInput/TextInput';
import { isIOS } from '@/platform/device';

import { findField } from './libraries/react-native-text-input';

function PhoneNumber({ start = '12 34 56 78 90' }) {
  const [value, setValue] = useState(start);
  return (
    <MaskedInput type="custom" options={{ mask: '99 99 99 99 99' }} {...{ value }} onChangeText={setValue} />
  );
}

test('Backspace deletes the digits before the caret, wherever the user has put it', () => {
  const digits = (text: string) => text.replace(/ /g, '');
  for (let place = 1; place <= 14; place++) {
    const { unmount } = render(<PhoneNumber />);
    const field = findField();
    field.caret = place;
    const rest = digits(field.text.slice(place));
    for (let press = 0; press < 14 && field.caret > 0; press++) field.pressBackspace();
    expect(digits(field.text)).toBe(rest);
    unmount();
  }
});

test('after a number that the phone has filled in, the user can go on typing', () => {
  render(<PhoneNumber start="" />);
  const field = findField();
  field.fillIn('5512345678');
  expect([field.text, field.caret]).toEqual(['55 12 34 56 78', 14]);
});

function CompanyName() {
  const [value, setValue] = useState('');
  return <TextInput value={value} onChangeText={(text) => setValue(text.toUpperCase())} />;
}

test("capitals don't replace the letters of a word while an Android keyboard is writing it", () => {
  render(<CompanyName />);
  const field = findField();
  field.enter('Muñoz');
  // Android's keyboards would write the changed word once more.
  expect(field.text).toBe(isIOS ? 'MUÑOZ' : 'Muñoz');
  field.leave();
  expect(field.text).toBe('MUÑOZ');
});
