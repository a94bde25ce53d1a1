import { analytics, crashReports } from '@/platform/telemetry';

import { quiet } from './quiet';

interface RequestOutcome {
  success: boolean;
  time: number;
  statusCode?: number;
  errCode?: string;
  errorTitle?: string;
  errorMessage?: string;
}

const UNKNOWN_OUTCOME: RequestOutcome = { success: false, time: 0, statusCode: 500, errCode: 'ERROR' };

interface Purchase {
  value?: number;
  currency?: string;
  items?: object[];
  transactionId?: string;
}

const calls = quiet({
  recordBreadcrumb: (name: string, props: object = {}) =>
    analytics.logEvent('breadcrumb', { name, ...props }),

  recordError: (error: unknown) => {
    const { message } = (error ?? {}) as { message?: string };
    crashReports.recordError(error, message || 'na');
  },

  recordRequest(request: string, outcome: RequestOutcome = UNKNOWN_OUTCOME) {
    const { success, time, statusCode, errCode, errorTitle, errorMessage } = outcome;
    const details = Object.entries({ statusCode, errCode, errorTitle, errorMessage });
    analytics.logEvent('backendRequest', {
      request,
      success,
      time,
      ...Object.fromEntries(details.filter(([, value]) => value)),
    });
  },

  /** Without an id, also forgets what is known of the former user. */
  setUserId(id: string) {
    crashReports.setUserId(id);
    analytics.setUserId(id);
    if (!id) crashReports.setAttributes({ role: '', email: '', phone: '' });
  },

  setUserAttributes: (attributes: object) => crashReports.setAttributes(attributes),

  logEvent: ({ event = '', props = {} }: { event?: string; props?: object }) =>
    analytics.logEvent(event, props),

  logScreenView: ({ screen = '', props = {} }: { screen?: string; props?: object }) =>
    analytics.logEvent('Screen view', { view: screen, ...props }),

  onLogin({ method = '', user = {} }: { method?: string; user?: { userId?: string; role?: string } } = {}) {
    analytics.logEvent('User Login', { method, userId: user.userId, userRole: user.role });
    analytics.logLogin({ method });
  },

  logPurchase: ({ value = 0, currency = 'MXN', items = [], transactionId = '' }: Purchase = {}) =>
    analytics.logPurchase({ value, currency, items, transaction_id: transactionId }),
});

/** Analytics and crash reports. No flag stops them, and emulators send them too. */
export const Firebase = { ...calls, enabled: () => true };
