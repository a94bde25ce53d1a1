import { getStateStore } from '@/core/store';
import { type Locale } from '@/platform/locale';

export const currentLocale = (): Locale => getStateStore()?.getState().app.locale ?? 'es';
