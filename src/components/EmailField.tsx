import { t } from '@/i18n';

import { TextInput } from './TextInput/TextInput';
import { type TextInputProps } from './TextInput/types';

/** For an e-mail address: phones neither capitalise nor mend it, and offer the user's own. */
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
