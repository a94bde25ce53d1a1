import { SCREENS_CONSTANTS, type ScreenId } from '../src/core/screens';
import { RECEIPT } from './seeds/history';

const { COMMON, GUEST, LOGGED, VALIDATE_SESSION } = SCREENS_CONSTANTS;

/** What some screens are always opened with. */
const samples: Partial<Record<ScreenId, object>> = {
  [GUEST.RECOVER_ACCOUNT]: { data: { daysToDelete: 20, requestDate: '2026-05-04T12:00:00.000Z' } },
  [LOGGED.PROCESS_DELETE_ACCOUNT]: { data: { automatic: true, deletionDate: '2027-01-16T12:00:00.000Z' } },
  [COMMON.FLASH_MESSAGE]: { message: 'Código enviado', type: 'info' },
  [COMMON.SNACKBAR]: { snackbar: { title: 'Datos guardados', type: 'success' } },
  [COMMON.DIALOG]: { title: 'Listo', legend: 'Tus datos están guardados.' },
  [COMMON.CONFIRMATION_OVERLAY]: { total: 2500 },
  [COMMON.CONFIRMATION_PAYMENT]: { message: 'Vas a pagar $350.00' },
  [VALIDATE_SESSION.TERMS_CONDITIONS_UPDATE]: {
    data: { id: 'terms', createdAt: '2026-05-04T12:00:00.000Z' },
  },
  [VALIDATE_SESSION.SCD_OFFLINE]: {
    transaction: { ticket: '1234567890', parking: { name: 'Parque Condesa' } },
  },
  [LOGGED.HISTORY_DETAIL]: { transactionId: RECEIPT },
  [LOGGED.HISTORY_DETAIL_OVERLAY]: { transactionId: RECEIPT },
  [LOGGED.BILLING_GRUPO_MORVESA_DIALOG]: {
    fromId: LOGGED.SCANNER,
    cart: { id: RECEIPT, subtotal: 60, commission: 5 },
  },
  [LOGGED.DIGITAL_TICKET_SUMMARY]: {
    transaction: {
      id: 'owed',
      total: 145,
      currency: 'MXN',
      items: [
        {
          total: 145,
          metadata: { ticket: '1234567890', parkingType: 'SINGLE_CHECK_DIGITAL' },
          data: { parking: { name: 'Parque Condesa' } },
        },
      ],
    },
  },
};

/** The first only names a tab's stack; the second shows what the code that opens it draws. */
const notByThemselves: ScreenId[] = [LOGGED.PASE, COMMON.FULL_SHEET];

/** The screens that can be opened by their id, with properties where they need some. */
export const screensToOpen = Object.values(SCREENS_CONSTANTS)
  .flatMap((group): ScreenId[] => Object.values(group))
  .filter((id) => !notByThemselves.includes(id))
  .map((id) => ({ id, props: samples[id] }));
