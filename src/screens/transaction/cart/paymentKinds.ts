import { SHEET_STATES } from '@/core/scanner';

/** How the records call each kind of payment, and where it is followed once the server has taken it. */
export const KINDS = {
  parking: {
    what: 'parking transaction',
    begun: 'Parking Transaction | Payment process started',
    fareChanged: 'Parking Transaction fare changed',
    killed: 'Parking Transaction killed',
    failed: 'Parking transaction payment failed',
    progress: SHEET_STATES.PARKING_TRANSACTION_IN_PROGRESS,
  },
  valet: {
    what: 'valet transaction',
    begun: 'valet transaction payment started',
    fareChanged: 'valet transaction fare changed',
    killed: 'valet transaction killed',
    failed: 'valet transaction payment error',
    progress: SHEET_STATES.VALET_TRANSACTION_IN_PROGRESS,
  },
} as const;
