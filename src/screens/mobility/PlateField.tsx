import { TextInput } from '@/components';
import { t } from '@/i18n';

interface PlateFieldProps {
  value: string;
  onChangeText: (text: string) => void;
}

export const PlateField = (props: PlateFieldProps) => (
  <TextInput
    {...props}
    title={t('screens.addCar.inputs.plates.title')}
    placeholder={t('screens.addCar.inputs.plates.placeholder')}
    autoCorrect={false}
    autoComplete="off"
    autoCapitalize="characters"
  />
);
