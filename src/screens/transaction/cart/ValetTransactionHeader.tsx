import { BACK_BUTTON } from '@/components/headers/BackButton';
import { HELP_BUTTON } from '@/components/headers/HelpButton';
import { SHEET_STATES, type SheetHeaderProps } from '@/core/scanner';
import { useAppDispatch } from '@/core/store';
import { clearTransaction } from '@/core/store/transaction/actions';
import { HeaderRow, LogoHeader } from '@/screens/scanner/public';

export function ValetTransactionHeader({
  componentId,
  transaction,
  setNewState,
}: Pick<SheetHeaderProps, 'componentId' | 'transaction' | 'setNewState'>) {
  const dispatch = useAppDispatch();
  if (!transaction?.cartLoaded) return <LogoHeader />;

  const goBack = () => {
    setNewState({ state: SHEET_STATES.SCAN_VALET_PARKING }, true);
    dispatch(clearTransaction());
  };
  return (
    <HeaderRow>
      <BACK_BUTTON onPress={goBack} />
      <HELP_BUTTON componentId={componentId} />
    </HeaderRow>
  );
}
