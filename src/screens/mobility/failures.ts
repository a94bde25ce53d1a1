import { type TextKey } from '@/i18n';
import { flash, wordsFor } from '@/screens/COMMON/flash';

/** An answer that lacks what was asked for, in the form of a server's refusal. */
export const emptyAnswer = (message: string) => Object.assign(new Error(message), { errors: [{ message }] });

export const tellFailure = (error: unknown, otherwise: TextKey = 'errors.generic.title') =>
  flash('danger', wordsFor(error, otherwise), { duration: 4000, icon: 'alert-circle' });
