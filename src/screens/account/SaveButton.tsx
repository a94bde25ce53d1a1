import { Button } from '@/components';
import { FormFoot } from '@/components/FormFoot';
import { t } from '@/i18n';

interface SaveButtonProps {
  onPress: () => unknown;
  loading: boolean;
  disabled?: boolean;
  cleverTapName: string;
  isOverlay?: boolean;
}

/** Stands at the foot of an editor, above the keyboard. */
export function SaveButton({ cleverTapName, isOverlay, ...button }: SaveButtonProps) {
  return (
    <FormFoot isOverlay={isOverlay}>
      <Button {...button} cleverTap={{ name: `save ${cleverTapName}` }}>
        {t('common.save')}
      </Button>
    </FormFoot>
  );
}
