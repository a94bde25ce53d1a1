import { errorProps, showErrorBar } from '@/core/facade';
import { track } from '@/core/telemetry/track';
import { showSnackBar } from '@/core/feedback';
import { t } from '@/i18n';

export const logPrimeError = (message: string) => track('Prime error', { message });

/** The user has taken another plan since, on another phone. */
export const showReplaced = () =>
  showSnackBar({
    type: 'info',
    title: t('screens.primeHire.replaced.title'),
    legend: t('screens.primeHire.replaced.legend'),
    duration: 7000,
  });

/** It isn't known yet whether the plan will start, so this must not look like a failure. */
export const showUnknown = (error: unknown, duration?: number) =>
  showErrorBar(error, {
    type: 'info',
    title: t('screens.primeHire.unconfirmed.title'),
    legend: t('screens.primeHire.unconfirmed.legend'),
    errorMessage: errorProps(error).message,
    ...(duration && { duration }),
  });
