import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { useAppDispatch } from '@/core/store';
import { setLogin } from '@/core/store/app/actions';
import { pushScreen } from '@/navigation/pushScreen';

/** Sends a code to the user's own number and asks for it. */
export function useVerifyPhone(componentId: string, phone?: string | null) {
  const dispatch = useAppDispatch();
  return () => {
    dispatch(setLogin({ phone: phone ?? '' }, false));
    const props = { fromEdit: true, sendCodeOnMount: true };
    pushScreen(componentId, SCREEN_TYPE.GUEST, SCREENS_CONSTANTS.GUEST.VERIFICATION, {}, props);
  };
}
