import { getSupportUrls } from '@/core/events/support';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { getCurrentLocale } from '@/i18n';

import { pushScreen } from './pushScreen';

/** Opens an article of the help centre, in the user's language. */
export const openArticle = (componentId: string, article: keyof ReturnType<typeof getSupportUrls>) =>
  pushScreen(
    componentId,
    SCREEN_TYPE.LOGGED,
    SCREENS_CONSTANTS.LOGGED.SUPPORT,
    {},
    { urlSupport: getSupportUrls(getCurrentLocale())[article] },
  );
