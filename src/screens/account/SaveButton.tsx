import { Button, KeyboardAvoidingView } from '@/components';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { useInsets } from '@/core/device';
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
  const { marginBottom } = useInsets();
  return (
    <KeyboardAvoidingView isOverlay={isOverlay}>
      <Button
        {...button}
        cleverTap={{ name: `save ${cleverTapName}` }}
        style={{ marginBottom, marginHorizontal: MARGIN_HORIZONTAL_DEFAULT }}
      >
        {t('common.save')}
      </Button>
    </KeyboardAvoidingView>
  );
}
