import { fireEvent, screen } from '@testing-library/react';

import { type SheetStateProps } from '@/core/scanner';
import { configureStore } from '@/core/store/configure';
import { renderView } from '@/screens/testView';

import { ParkingConnectionStatus } from './ParkingConnectionStatus';

beforeAll(() => configureStore());

function show(situation: object) {
  const steps: string[] = [];
  const props = {
    establishment: { name: 'Antara', parkingType: 'SCAN', online: false },
    transaction: { id: '' },
    navigationHistory: [],
    confirmParkingState: '',
    goToLastState: (toInstructions: boolean) => steps.push(toInstructions ? 'instructions' : 'back'),
    clearError: () => steps.push('clear'),
    onConfirmParking: () => steps.push('go on'),
    ...situation,
  } as unknown as SheetStateProps;
  renderView(<ParkingConnectionStatus {...props} />);
  return steps;
}

const typing = [{ state: 'MANUAL_CAPTURE', index: 0 }];
const unsteady = { establishment: { name: 'Antara', online: true, hasIntermittence: true } };

test.each<[string, object, words: string, help: boolean, steps: string[]]>([
  ['offline, as found at the start', {}, 'Antara sin conexión', true, ['back', 'clear']],
  [
    'offline, in the server’s words',
    { error: { err: { errors: [{ title: 'Cerrado' }] } } },
    'Cerrado',
    true,
    ['back', 'clear'],
  ],
  ['unsteady', unsteady, 'Antara con señal intermitente', false, ['back', 'clear']],
  [
    'offline, and takes no typed tickets',
    { navigationHistory: typing },
    'Antara sin conexión',
    true,
    ['instructions', 'clear'],
  ],
  [
    'offline, with something waiting for it',
    { confirmParkingState: 'MANUAL_CAPTURE' },
    'Antara sin conexión',
    true,
    ['go on'],
  ],
])('a parking that is %s', (_, situation, words, help, steps) => {
  const done = show(situation);
  screen.getByText(words);
  expect(!!screen.queryByText('Necesito ayuda')).toBe(help);
  fireEvent.click(screen.getByText('Entendido'));
  expect(done).toEqual(steps);
});
