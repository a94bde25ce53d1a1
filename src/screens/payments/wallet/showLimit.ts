import { getServerErrors, handleBackendError } from '@/core/facade';

/** Tells of a limit that the wallet has reached, in the server's words. Nothing has gone wrong. */
export const showLimit = (error: unknown) =>
  handleBackendError({
    error: { errors: getServerErrors(error), Options: { type: 'info' } },
    renderType: 'SNACKBAR',
  });
