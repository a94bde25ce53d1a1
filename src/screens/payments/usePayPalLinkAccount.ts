import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { pushScreen } from '@/navigation/pushScreen';

/** Opens the page on which a PayPal account is linked. */
export function usePayPalLinkAccount({
  componentId,
  onLinked,
}: {
  componentId: string;
  onLinked: () => unknown;
}) {
  return {
    loading: false,
    startProccess: () =>
      pushScreen(
        componentId,
        SCREEN_TYPE.LOGGED,
        SCREENS_CONSTANTS.LOGGED.PAYPAL_WEBVIEW_LINK,
        {},
        { onAccepted: onLinked },
      ),
  };
}
