import { ENV_VARIABLES } from '@/core/constants';
import { openWhatsAppZuvel } from '@/core/facade';
import { getStateStore } from '@/core/store';
import { t } from '@/i18n';

type Message =
  | 'screens.support.whatsappMsg'
  | 'screens.config.whatsappMsg'
  | 'screens.parkingTransaction.paymentFailedModal.helpMessage';

/** Opens the chat with support. The message says which app, system and phone number the user has. */
export function askSupport(message: Message, phone?: string) {
  const { deviceInfo, user } = getStateStore().getState();
  const version = ENV_VARIABLES.APP_VERSION();
  return openWhatsAppZuvel(t(message, { version, os: deviceInfo.OS, phone: phone || user.phone || 'na' }));
}
