import { t } from '@/i18n';

import { TextInput } from './TextInput/TextInput';
import { type TextInputProps } from './TextInput/types';

export const EmailField = ({ onChangeText, ...props }: TextInputProps) => (
  <TextInput
    placeholder={t('common.emailExample')}
    keyboardType="email-address"
    autoCapitalize="none"
    autoCorrect={false}
    autoComplete="email"
    textContentType="emailAddress"
    occluded
    {...props}
    // Keyboards put a space behind the address that they offer.
    onChangeText={(text) => onChangeText?.(text.replace(/\s/g, ''))}
  />
);
