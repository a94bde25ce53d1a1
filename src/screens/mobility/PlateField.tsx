import { TextInput } from '@/components';
import { t } from '@/i18n';
import { Colors } from '@/theme';

export const PlateField = (props: { value: string; onChangeText: (text: string) => void }) => (
  <TextInput
    {...props}
    title={t('screens.addCar.inputs.plates.title')}
    placeholder={t('screens.addCar.inputs.plates.placeholder')}
    placeholderColor={Colors.PlaceHolder}
    autoCorrect={false}
    autoComplete="off"
    autoCapitalize="characters"
  />
);
