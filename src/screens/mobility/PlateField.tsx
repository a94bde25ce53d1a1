import { TextInput } from '@/components';
import { t } from '@/i18n';
import { Colors } from '@/theme';

interface PlateFieldProps {
  value: string;
  onChangeText: (text: string) => void;
}

export const PlateField = (props: PlateFieldProps) => (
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
