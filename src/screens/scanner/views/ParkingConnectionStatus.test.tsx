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
  ['offline', {}, 'Antara sin conexión', true, ['back', 'clear']],
  [
    'offline, with a title from the server,',
    { error: { err: { errors: [{ title: 'Cerrado' }] } } },
    'Cerrado',
    true,
    ['back', 'clear'],
  ],
  [
    'offline when its entrance is scanned',
    { error: { extra: { isCheckIn: true } } },
    'Toma un boleto en papel y págalo en el cajero.',
    true,
    ['back', 'clear'],
  ],
  ['online with an unstable connection', unsteady, 'Antara con señal intermitente', false, ['back', 'clear']],
  [
    'offline and takes no typed tickets',
    { navigationHistory: typing },
    'Antara sin conexión',
    true,
    ['instructions', 'clear'],
  ],
  [
    'offline while an interrupted action waits',
    { confirmParkingState: 'MANUAL_CAPTURE' },
    'Antara sin conexión',
    true,
    ['go on'],
  ],
])('the notice for a parking that is %s has the right text and steps', (_, situation, words, help, steps) => {
  const done = show(situation);
  screen.getByText(words);
  expect(!!screen.queryByText('Necesito ayuda')).toBe(help);
  fireEvent.click(screen.getByText('Entendido'));
  expect(done).toEqual(steps);
});
