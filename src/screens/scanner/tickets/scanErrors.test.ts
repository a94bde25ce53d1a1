import { type ErrorFamily } from '@/core/constants/transaction';
import { type Establishment } from '@/core/scanner';

import { checkErrorHelper, setParkingConnectionStatusOrError } from './scanErrors';

const A = { tries: 2 };

test.each<[string, (string | undefined)[] | null, ErrorFamily | '', boolean, string]>([
  ['no answer, scanned', [], 'UNKNOWN', false, 'SERVER UNKNOWN'],
  ['no answer, family unknown', [], '', false, 'SERVER UNKNOWN'],
  ['no answer at the exit', null, '', true, 'SERVER DOUBLE_CHECK'],
  ['a ticket code', ['TICKET_NOT_FOUND'], 'UNKNOWN', false, 'TICKET_NOT_FOUND PARKING_TIKCET +'],
  ['the same code at a gate', ['TICKET_NOT_FOUND'], 'UNKNOWN', true, 'TICKET_NOT_FOUND DOUBLE_CHECK +'],
  ['a ticket code that gates do not have', ['PARKING_OFFLINE'], '', true, 'PARKING_OFFLINE PARKING_TIKCET +'],
  ['a campaign code', ['USER_LIMIT_REACHED'], 'CAMPAIGN', false, 'USER_LIMIT_REACHED CAMPAIGN +'],
  [
    'a live ticket off the gate',
    ['LIVE_TRANSACTION_IN_PARKING'],
    '',
    false,
    'LIVE_TRANSACTION_IN_PARKING PARKING_TIKCET +',
  ],
  ['an error without a code', [undefined], 'VALET', false, 'SERVER PARKING_TIKCET +'],
  ['a code nobody knows', ['TEAPOT'], 'VALET', false, 'SERVER VALET'],
  ['a known code in second place', ['TEAPOT', 'TICKET_NOT_FOUND'], 'VALET', false, 'SERVER VALET'],
])('%s', (_, errCodes, defaultType, doubleCheck, expected) => {
  const entries = errCodes?.map((errCode) => ({ errCode, additionalData: A })) ?? null;
  const { errCode, type, data } = checkErrorHelper(entries, defaultType, doubleCheck);
  expect([errCode, type, ...(data === A ? ['+'] : [])].join(' ')).toBe(expected);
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
])('%s with %j is shown where it belongs', (errCode, extra, expected) => {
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
    },
  );
  expect(steps).toEqual(expected);
});
