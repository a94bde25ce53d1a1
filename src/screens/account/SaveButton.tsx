import { Button, FormFooter } from '@/components';
import { t } from '@/i18n';

interface SaveButtonProps {
  onPress: () => unknown;
  loading: boolean;
  disabled?: boolean;
  cleverTapName: string;
}

export const SaveButton = ({ cleverTapName, ...button }: SaveButtonProps) => (
  <FormFooter>
    <Button {...button} cleverTap={{ name: `save ${cleverTapName}` }}>
      {t('common.save')}
    </Button>
  </FormFooter>
);
