import { ENV_VARIABLES } from '@/core/constants';
import { getStateStore } from '@/core/store';
import { attribution } from '@/platform/telemetry';

import { ClerverTap } from './cleverTap';
import { Firebase } from './firebase';
import { quiet } from './quiet';

function canUseSingular() {
  const state = getStateStore()?.getState();
  return !!state && !state.deviceInfo.isEmulator;
}

interface TrackedPurchase {
  transactionId?: string;
  parkingId?: string;
  parkingName?: string;
  ticketData?: string;
  beforeDiscount?: number;
  total?: number;
  /** What we earn: the revenue that is reported. */
  commission: number;
  currency: string;
  paymentMethod?: string;
  paymentMethodId?: string;
  prime?: boolean | string;
  couponId?: string;
  couponName?: string;
  campaignId?: string;
  campaignName?: string;
  validationId?: string;
  validationName?: string;
}

/** For a purchase without a discount, the id is "na". */
const isDiscount = (id: unknown) => typeof id === 'string' && id !== 'na' && id.trim().length > 2;

const calls = quiet(
  {
    init: ({ userId = null }: { userId?: string | null } = {}) =>
      attribution.start({
        ...ENV_VARIABLES.SINGULAR_KEYS(),
        logging: true,
        logLevel: 1,
        ...(userId && { customUserId: userId }),
        skAdNetwork: true,
        waitForTrackingAuthorization: 300,
      }),

    setCustomUserId(id?: string | null) {
      if (id && canUseSingular()) attribution.setUserId(id);
    },

    unsetCustomUserId: () => attribution.unsetUserId(),

    trackPurchase(purchase: TrackedPurchase) {
      if (!canUseSingular()) return;
      const {
        commission,
        currency,
        couponId,
        couponName,
        campaignId,
        campaignName,
        validationId,
        validationName,
        ...attributes
      } = purchase;
      attribution.logRevenue('in_app_purchase', currency, commission, {
        ...attributes,
        ...(isDiscount(couponId) && { couponId, couponName }),
        ...(isDiscount(campaignId) && { campaignId, campaingName: campaignName }),
        ...(isDiscount(validationId) && { validationId, validationName }),
      });
    },
  },
  Firebase.recordError,
);

const { trackEvent } = quiet(
  {
    trackEvent: ({ event = '', data = {} }: { event?: string; data?: object }) => {
      if (canUseSingular()) attribution.logEvent(event, data);
    },
  },
  (error, _, [call]) =>
    Firebase.recordError(
      Object.assign(new Error('failed to track event on singular'), {
        data: JSON.stringify({ error: JSON.stringify(error), event: (call as { event?: string }).event }),
      }),
    ),
);

interface TicketUpload {
  transactionId?: string;
  parkingId?: string;
  parkingName?: string;
  ticketData?: string;
  ticketAmount?: number;
  uploadMethod?: string;
}

interface PaymentInfo {
  cardType?: string;
  creditCardId?: string;
  last4?: string;
  type?: string;
}

/** Install attribution. */
export const SingularSDK = {
  ...calls,
  trackEvent,

  async setClevertapId() {
    const id = await ClerverTap.getClevertapID();
    if (id && canUseSingular()) attribution.setGlobalProperty('CLEVERTAPID', id);
  },

  trackLogin: (loginMethod = '') => trackEvent({ event: 'login', data: { loginMethod } }),
  trackAddPaymentInfo: (data: PaymentInfo) => trackEvent({ event: 'add_payment_info', data }),
  trackShare: ({ type, screen }: { type: string; screen: string }) =>
    trackEvent({ event: 'share', data: { content_type: type, screen } }),
  trackLocationPermission: (data: { granted: string }) =>
    trackEvent({ event: 'custom_location_permission', data }),
  trackCameraPermission: (data: { granted: string }) =>
    trackEvent({ event: 'custom_camera_permission', data }),
  trackTicketUpload: (data: TicketUpload) => trackEvent({ event: 'ticket_upload', data }),
  trackAddTag: (data: { tagId: string }) => trackEvent({ event: 'custom_add_tag', data }),
  trackTagRecharge: (data: { transactionId: string; tagId: string; amount: number }) =>
    trackEvent({ event: 'custom_tag_recharge', data }),
};
