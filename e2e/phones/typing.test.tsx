import { act, render } from '@testing-library/react-native';
import { type Ref, useImperativeHandle, useState } from 'react';

import { MaskedInput } from '@/components/MaskedInput';
import { TextInput } from '@/components/TextInput/TextInput';
import { isIOS } from '@/platform/device';

interface FieldProps {
  ref?: Ref<object>;
  text: string;
  onChange(event: object): void;
  onFocus(event: object): void;
  onBlur(event: object): void;
}

/** The system's text field, with what becomes of its caret when the app replaces the text. */
class NativeField {
  text: string;
  caret = 0;
  changes = 0;
  constructor(public props: FieldProps) {
    this.text = props.text;
  }

  pressBackspace() {
    this.change(this.text.slice(0, this.caret - 1) + this.text.slice(this.caret), this.caret - 1);
  }

  /** What the system does with a number that it offers. */
  fillIn(text: string) {
    // Android moves the caret to the end only after it has reported the change.
    this.change(text, text.length, isIOS ? text.length : 0);
  }

  change(text: string, caret: number, end = caret) {
    Object.assign(this, { text, caret });
    this.changes += 1;
    const nativeEvent = { text, eventCount: this.changes, selection: { start: end, end } };
    act(() => this.props.onChange({ nativeEvent }));
  }

  setTextAndSelection(changes: number, text: string | null, caret: number) {
    if (changes !== this.changes) return;
    if (text !== null) {
      const before = this.text.length;
      // iPhones keep the caret's distance from the end, Android keeps its share of the text.
      this.caret = isIOS
        ? this.caret + text.length - before
        : Math.floor((this.caret * text.length) / before);
      this.text = text;
    }
    if (caret >= 0) this.caret = caret;
  }
}

let field: NativeField;
function MockField(props: FieldProps) {
  const [native] = useState(() => new NativeField(props));
  useImperativeHandle(props.ref, () => native, [native]);
  native.props = props;
  field = native;
  return null;
}
function mockNative() {
  const setTextAndSelection = (native: NativeField, ...change: [number, string | null, number]) =>
    native.setTextAndSelection(...change);
  return { __esModule: true, default: MockField, Commands: { setTextAndSelection } };
}
jest.mock('react-native/Libraries/Components/TextInput/RCTSingelineTextInputNativeComponent', () =>
  mockNative(),
);
jest.mock('react-native/Libraries/Components/TextInput/AndroidTextInputNativeComponent', () => mockNative());
// Without this, the whole component would be a mock.
jest.mock('react-native/Libraries/Components/TextInput/TextInput', () =>
  jest.requireActual<object>('react-native/Libraries/Components/TextInput/TextInput'),
);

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
    field.caret = place;
    const rest = digits(field.text.slice(place));
    for (let press = 0; press < 14 && field.caret > 0; press++) field.pressBackspace();
    expect(digits(field.text)).toBe(rest);
    unmount();
  }
});

test('after a number that the phone has filled in, the user can go on typing', () => {
  render(<PhoneNumber start="" />);
  field.fillIn('5512345678');
  expect([field.text, field.caret]).toEqual(['55 12 34 56 78', 14]);
});

function CompanyName() {
  const [value, setValue] = useState('');
  return <TextInput value={value} onChangeText={(text) => setValue(text.toUpperCase())} />;
}

test("capitals don't replace the letters of a word while an Android keyboard is writing it", () => {
  render(<CompanyName />);
  act(() => field.props.onFocus({}));
  field.change('Muñoz', 5);
  // Android's keyboards would write the changed word once more.
  expect(field.text).toBe(isIOS ? 'MUÑOZ' : 'Muñoz');
  act(() => field.props.onBlur({}));
  expect(field.text).toBe('MUÑOZ');
});
