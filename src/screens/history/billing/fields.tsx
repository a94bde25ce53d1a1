import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, type TextInput as PlainInput, View, type ViewProps } from 'react-native';

import { DropDownPicker, TextInput } from '@/components';
import { type PickerHandle } from '@/components/DropDownPicker/DropDownPicker';
import { type TextInputProps } from '@/components/TextInput/types';
import { t, type TextKey } from '@/i18n';
import { Colors } from '@/theme';

import { type BillingKey } from './rules';
import { type Form } from './useBillingForm';

/** A field that the one before it can hand the focus to. */
export interface FieldHandle {
  focus: () => void;
}

interface FieldProps extends Pick<ViewProps, 'onLayout'> {
  form: Form;
  name: BillingKey;
  title: TextKey;
  ref?: Ref<FieldHandle>;
}

interface FormInputProps
  extends FieldProps, Pick<TextInputProps, 'keyboardType' | 'autoComplete' | 'autoCapitalize'> {
  onFocus: () => void;
  onNext: () => void;
}

export function FormInput({ form, name, title, ref, onLayout, onNext, ...rest }: FormInputProps) {
  const field = useRef<PlainInput>(null);
  useImperativeHandle(ref, () => ({ focus: () => field.current?.focus() }), []);
  const value = form.values[name];
  const error = form.errorOf(name);
  return (
    <View onLayout={onLayout} style={styles.row}>
      <TextInput
        {...rest}
        ref={field}
        title={t(title)}
        placeholder={t(title)}
        // The same colour as in the fields with options.
        placeholderColor={Colors.PlaceHolder}
        value={value}
        onChangeText={(typed: string) => form.type(name, typed)}
        onBlur={() => form.set(name, value.trim())}
        onSubmitEditing={onNext}
        blurOnSubmit={false}
        autoCorrect={false}
        error={!!error}
        errorMessage={error && t(error)}
      />
    </View>
  );
}

interface FormDropdownPickerProps extends FieldProps {
  placeholder?: TextKey;
  options: { label: string; value: string }[];
  disabled?: boolean;
}

export function FormDropdownPicker({
  form,
  name,
  title,
  placeholder = title,
  ref,
  onLayout,
  options,
  disabled,
}: FormDropdownPickerProps) {
  const field = useRef<PickerHandle>(null);
  useImperativeHandle(ref, () => ({ focus: () => field.current?.open() }), []);
  const error = form.errorOf(name);
  return (
    <View onLayout={onLayout} style={styles.row}>
      <DropDownPicker
        ref={field}
        title={t(title)}
        placeholder={t(placeholder)}
        options={options}
        selected={form.values[name]}
        onSelect={(value) => form.set(name, value)}
        disabled={disabled}
        titleDisabledStyle={styles.disabledTitle}
        itemStyles={styles.item}
        error={!!error}
        errorMessage={error && t(error)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { marginBottom: 20 },
  disabledTitle: { color: Colors.Black },
  item: { textAlign: 'left' },
});
