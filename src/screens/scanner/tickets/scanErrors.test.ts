import { type ErrorFamily } from '@/core/constants/transaction';
import { type Establishment } from '@/core/scanner';

import { checkErrorHelper, setParkingConnectionStatusOrError } from './scanErrors';

const ADDITIONAL_DATA = { tries: 2 };

test.each<[string, (string | undefined)[] | null, ErrorFamily | '', boolean, string]>([
  ['a failure without server errors as the default type', [], 'UNKNOWN', false, 'SERVER UNKNOWN'],
  ['a failure without server errors or default type as UNKNOWN', [], '', false, 'SERVER UNKNOWN'],
  ['a failure without server error at a gate as a double check error', null, '', true, 'SERVER DOUBLE_CHECK'],
  ['an unknown ticket', ['TICKET_NOT_FOUND'], 'UNKNOWN', false, 'TICKET_NOT_FOUND PARKING_TIKCET +'],
  ['an unknown ticket at a gate', ['TICKET_NOT_FOUND'], 'UNKNOWN', true, 'TICKET_NOT_FOUND DOUBLE_CHECK +'],
  ['an offline parking, even at a gate', ['PARKING_OFFLINE'], '', true, 'PARKING_OFFLINE PARKING_TIKCET +'],
  ['a campaign error', ['USER_LIMIT_REACHED'], 'CAMPAIGN', false, 'USER_LIMIT_REACHED CAMPAIGN +'],
  [
    'LIVE_TRANSACTION_IN_PARKING away from a gate as a ticket error',
    ['LIVE_TRANSACTION_IN_PARKING'],
    '',
    false,
    'LIVE_TRANSACTION_IN_PARKING PARKING_TIKCET +',
  ],
  ['an error without a code as a ticket error', [undefined], 'VALET', false, 'SERVER PARKING_TIKCET +'],
  ['an unknown code as a server error of the default type', ['TEAPOT'], 'VALET', false, 'SERVER VALET'],
  ['several errors by the first one only', ['TEAPOT', 'TICKET_NOT_FOUND'], 'VALET', false, 'SERVER VALET'],
])('checkErrorHelper classifies %s', (_, errCodes, defaultType, doubleCheck, expected) => {
  const entries = errCodes?.map((errCode) => ({ errCode, additionalData: ADDITIONAL_DATA })) ?? null;
  const { errCode, type, data } = checkErrorHelper(entries, defaultType, doubleCheck);
  expect([errCode, type, ...(data === ADDITIONAL_DATA ? ['+'] : [])].join(' ')).toBe(expected);
});

const parking: Establishment = { id: 'p1', online: true, confirmed: true };

test.each([
  ['SERVER', {}, ['error', 'ERROR', 'scan gone']],
  ['TICKET_NOT_FOUND', {}, ['error', 'ERROR']],
  ['SERVER', { isCheckIn: true }, ['error', 'GENERIC_ERROR_MULTICHECK', 'scan gone']],
  ['SERVER', { singleCheckDigital: true }, ['error', 'SERVER', 'PARKING_TRANSACTION_DIGITAL', 'scan gone']],
  ['TICKET_NOT_FOUND_SCD', { singleCheckDigital: true }, ['error', 'ERROR', 'scan gone']],
  ['PARKING_OFFLINE', {}, ['error with scan', 'offline', 'scan gone']],
  ['PARKING_HAS_INTERMITTENCE', {}, ['error with scan', 'intermittent', 'scan gone']],
])('the scan error %s with %j leads to %j', (errCode, extra, expected) => {
  const steps: (string | undefined)[] = [];
  setParkingConnectionStatusOrError(
    { errCode, type: 'UNKNOWN', err: {}, extra, scan: [{ data: 'x' }] },
    parking,
    {
      setErr: (error) => steps.push(error?.scan?.length ? 'error with scan' : 'error'),
      setErrLoading: (error) => steps.push(error ?? 'none'),
      setNewState: ({ state }) => steps.push(state),
      setNewEstablishment: ({ newEstablishment: { online, hasIntermittence } }, checkConnection) =>
        steps.push(checkConnection && hasIntermittence ? 'intermittent' : online ? 'online' : 'offline'),
      clearError: () => steps.push('error gone'),
      clearScanData: () => steps.push('scan gone'),
      setShowingDialog: () => undefined,
    },
  );
  expect(steps).toEqual(expected);
});
