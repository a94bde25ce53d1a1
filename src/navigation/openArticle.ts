import { getSupportUrls } from '@/core/events/support';
import { getCurrentLocale } from '@/i18n';

import { openLogged } from './pushScreen';

/** Opens an article of the help centre, in the user's language. */
export const openArticle = (componentId: string, article: keyof ReturnType<typeof getSupportUrls>) =>
  openLogged(componentId, 'SUPPORT', { urlSupport: getSupportUrls(getCurrentLocale())[article] });
