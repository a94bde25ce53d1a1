import {
  CAMPAIGN_ERR_TYPES,
  DOUBLE_CHECK_ERR_TYPES,
  ERR_TYPES,
  type ErrorFamily,
  SINGLE_CHECK_DIGITAL_ERR_TYPES,
  TRANSACTION_ERR_TYPES,
} from '@/core/constants/transaction';
import { DialogTypes } from '@/core/dialogs';
import { getServerErrors, handleBackendError } from '@/core/facade/errors';
import { type Establishment, LOAD_ERRORS, type SheetError, type SheetStateName } from '@/core/scanner';
import { t } from '@/i18n';

import { type FlowInput } from './flow';

interface ServerEntry {
  errCode?: string | null;
  additionalData?: unknown;
}

export interface ClassifiedError {
  /** The server's code when it is a known one, else "SERVER". */
  errCode: string;
  /** The family, by which the error's view is chosen. */
  type: ErrorFamily;
  data?: unknown;
}

const { SERVER, PARKING_OFFLINE, PARKING_HAS_INTERMITTENCE, NOT_FOUND } = TRANSACTION_ERR_TYPES;
const { VEHICLE_NOT_DETECTED_IN_LANE } = SINGLE_CHECK_DIGITAL_ERR_TYPES;

/** In the order in which they are tried: some codes belong to two. */
const families: [type: ErrorFamily, codes: readonly string[]][] = [
  [ERR_TYPES.DOUBLE_CHECK, Object.values(DOUBLE_CHECK_ERR_TYPES)],
  [
    ERR_TYPES.TRANSACTION,
    [...Object.values(TRANSACTION_ERR_TYPES), ...Object.values(SINGLE_CHECK_DIGITAL_ERR_TYPES)],
  ],
  [ERR_TYPES.CAMPAIGN, Object.values(CAMPAIGN_ERR_TYPES)],
];

/** Sorts what the server said of a failed ticket request. Only its first error counts. */
export function checkErrorHelper(
  serverErrors: readonly ServerEntry[] | null = [],
  defaultType: ErrorFamily | '' = '',
  doubleCheck = false,
): ClassifiedError {
  const first = serverErrors?.[0];
  const errCode = first?.errCode || SERVER;
  const family = families.find(
    ([type, codes]) => (doubleCheck || type !== ERR_TYPES.DOUBLE_CHECK) && codes.includes(errCode),
  );
  if (first && family) return { errCode, type: family[0], data: first.additionalData ?? undefined };
  return {
    errCode: SERVER,
    type: defaultType || (doubleCheck ? ERR_TYPES.DOUBLE_CHECK : ERR_TYPES.UNKNOWN),
  };
}

type ScanFailure = ClassifiedError & Pick<SheetError, 'err' | 'extra' | 'scan'>;
type Sheet = Pick<
  FlowInput,
  'setErr' | 'setNewState' | 'setNewEstablishment' | 'clearError' | 'clearScanData' | 'setErrLoading'
>;

/** The car has to stand in the lane before its ticket can be opened. */
function showVehicleNotDetected(err: unknown, { clearError, clearScanData }: Sheet) {
  handleBackendError({
    error: {
      graphQLErrors: getServerErrors(err),
      Options: {
        clossable: false,
        type: DialogTypes.ACTIONS_LIST,
        buttons: [
          {
            text: t('common.understood'),
            buttonType: 'primary',
            onPress() {
              clearError();
              clearScanData();
            },
          },
        ],
      },
    },
  });
}

function stateFor({ errCode, extra }: ScanFailure): SheetStateName {
  if (errCode === SERVER && extra?.singleCheckDigital) return 'PARKING_TRANSACTION_DIGITAL';
  if (errCode === SERVER && extra?.isCheckIn) return 'GENERIC_ERROR_MULTICHECK';
  return 'ERROR';
}

/** Keeps a classified failure as the sheet's error and moves the sheet to where it is shown. */
export function setParkingConnectionStatusOrError(
  failure: ScanFailure,
  parking: Establishment,
  sheet: Sheet,
): void {
  const { errCode, type, err, data, extra, scan = [] } = failure;
  const error: SheetError = { type, code: errCode, err, data: data ?? null, extra };
  if (errCode === PARKING_OFFLINE || errCode === PARKING_HAS_INTERMITTENCE) {
    sheet.setErr({ ...error, scan });
    sheet.setNewEstablishment(
      {
        newEstablishment: {
          ...parking,
          hasIntermittence: errCode === PARKING_HAS_INTERMITTENCE,
          online: errCode !== PARKING_OFFLINE,
        },
      },
      true,
    );
  } else {
    sheet.setErr(error);
    if (errCode === VEHICLE_NOT_DETECTED_IN_LANE) {
      sheet.setNewState({ state: 'HOME' });
      showVehicleNotDetected(err, sheet);
    } else {
      const state = stateFor(failure);
      if (state === 'PARKING_TRANSACTION_DIGITAL') sheet.setErrLoading(LOAD_ERRORS.SERVER);
      sheet.setNewState({ state });
    }
  }
  // A ticket that wasn't found can be looked for at another parking.
  if (errCode !== NOT_FOUND) sheet.clearScanData();
}
