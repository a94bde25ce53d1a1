import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { pushScreen } from '@/navigation/pushScreen';

/** By these the linking tells the payments screen how it ended. */
export const MERCADO_PAGO_EVENTS = { SUCCESS: 'SUCCESS', RETRY: 'RETRY' } as const;

/** Opens the page on which a Mercado Pago account is linked. */
export const useMercadoPago = () => ({
  loading: false,
  startLinkingProcess: () => pushScreen('', SCREEN_TYPE.LOGGED, SCREENS_CONSTANTS.LOGGED.MERCADO_PAGO_LINK),
});
