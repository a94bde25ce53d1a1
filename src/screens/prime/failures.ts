import { errorProps, showErrorBar } from '@/core/facade';
import { showSnackBar } from '@/core/feedback';
import { track } from '@/core/telemetry/track';
import { noticeText } from '@/i18n';

export const logPrimeError = (message: string) => track('Prime error', { message });

/** The user has taken another plan since, on another phone. */
export const showReplaced = () =>
  showSnackBar({
    type: 'info',
    ...noticeText('screens.primeHire.replaced'),
    duration: 7000,
  });

/** It isn't known yet whether the plan will start, so this must not look like a failure. */
export const showUnknown = (error: unknown, duration?: number) =>
  showErrorBar(error, {
    type: 'info',
    ...noticeText('screens.primeHire.unconfirmed'),
    errorMessage: errorProps(error).message,
    ...(duration && { duration }),
  });
