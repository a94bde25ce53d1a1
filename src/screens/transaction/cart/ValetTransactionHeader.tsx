import { BACK_BUTTON } from '@/components/headers/BackButton';
import { HELP_BUTTON } from '@/components/headers/HelpButton';
import { type SheetHeaderProps } from '@/core/scanner';
import { HeaderRow, leaveValetCart, LogoHeader } from '@/screens/scanner/public';

export function ValetTransactionHeader({ componentId, transaction, setNewState }: SheetHeaderProps) {
  if (!transaction.cartLoaded) return <LogoHeader />;

  return (
    <HeaderRow>
      <BACK_BUTTON onPress={() => leaveValetCart(setNewState)} />
      <HELP_BUTTON componentId={componentId} />
    </HeaderRow>
  );
}
