import { TextInput } from './TextInput/TextInput';
import { type TextInputProps } from './TextInput/types';

export const MaskedInput = (props: TextInputProps) => <TextInput {...props} useMaskedInput />;
