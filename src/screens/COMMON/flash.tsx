import { Icon, type IconName } from '@/components/Icon';
import { getBackendError, isNetworkError } from '@/core/facade';
import { type MessageOptions, showMessage } from '@/core/feedback';
import { t, type TextKey } from '@/i18n';
import { Colors } from '@/theme';

const ICONS = {
  info: 'check-circle-outline',
  warning: 'alert-circle-outline',
  danger: 'alert-circle-outline',
} satisfies Record<string, IconName>;

interface FlashOptions extends Pick<MessageOptions, 'duration' | 'position'> {
  icon?: IconName;
}

/** A short word, at the top of the screen unless that covers what is to be read. */
export const flash = (
  type: keyof typeof ICONS,
  message: string,
  { duration = 2000, icon = ICONS[type], position }: FlashOptions = {},
) =>
  showMessage({
    type,
    message,
    duration,
    position,
    icon: { icon: type, position: 'left' },
    renderFlashMessageIcon: (_, style) => <Icon name={icon} size={20} color={Colors.White} style={style} />,
  });

/** The server's own words; what the device says of a failed request is for developers only. */
export const wordsFor = (error: unknown, otherwise: TextKey = 'errors.generic.title') =>
  getBackendError({ error }).message || t(isNetworkError(error) ? 'errors.408.message' : otherwise);
