import { act, fireEvent, screen, waitFor } from '@testing-library/react';

import { type Establishment, type SheetHeaderProps } from '@/core/scanner';
import { type AppStore } from '@/core/store';
import { UPDATE_CAMERA_PERMISSION } from '@/core/store/app/actions';
import { configureStore } from '@/core/store/configure';
import { renderView } from '@/screens/testView';

import { PayParkingButton } from './PayParkingButton';

let store: AppStore;
beforeAll(async () => void ({ store } = await configureStore()));

const allowCamera = (payload: boolean) => act(() => void store.dispatch(UPDATE_CAMERA_PERMISSION(payload)));

/** The steps that a press leads to. */
function open(establishment: Establishment, picked?: Establishment) {
  const steps: string[] = [];
  const sheet: Partial<SheetHeaderProps> = {
    componentId: 'TAB_SCANNER',
    cleverTapName: 'Scanner',
    refreshingLocation: false,
    establishment,
    setNewState: ({ state }) => steps.push(state),
    setNewEstablishment: ({ newEstablishment: { id, confirmed } }) => steps.push(`${id} ${confirmed}`),
    showPicker: (options) => Promise.resolve(picked && options?.onSelect?.(picked)),
    setOnConfirmParking: (action) => steps.push(action),
  };
  renderView(<PayParkingButton {...(sheet as SheetHeaderProps)} visible />);
  return steps;
}

const scan = { id: 'p1', parkingType: 'SCAN' };
const hybrid = { id: 'p1', parkingType: 'HYBRID' };
const near = { hasParkingsNear: true };

test.each<[string, boolean, Establishment, Establishment | undefined, string, string[]]>([
  ['manual capture', false, hybrid, undefined, 'Captura manual', ['MANUAL_CAPTURE']],
  ['the scanning instructions', true, scan, undefined, 'Pagar boleto', ['PAY_PARKING_INSTRUCTIONS']],
  [
    'the question which parking the user is in',
    true,
    { ...scan, ...near },
    undefined,
    'Pagar boleto',
    ['CONFIRM_PARKING', 'CHECK_NEW_PARKING_TYPE'],
  ],
  [
    'the parking picker, then manual capture without asking for the parking again',
    false,
    {},
    { ...hybrid, ...near },
    'Pagar boleto',
    ['p1 true', 'MANUAL_CAPTURE'],
  ],
  ['nothing else if the parking picker is closed without a choice', true, {}, undefined, 'Pagar boleto', []],
])('the pay button opens %s', async (_, hasCamera, establishment, picked, name, expected) => {
  allowCamera(hasCamera);
  const steps = open(establishment, picked);
  fireEvent.click(screen.getByRole('button', { name }));
  await act(() => Promise.resolve());
  expect(steps).toEqual(expected);
});

test('the pay button waits for the camera permission, then opens the instructions', async () => {
  allowCamera(false);
  const steps = open(scan);
  fireEvent.click(screen.getByRole('button', { name: 'Pagar boleto' }));
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(steps).toEqual([]);
  allowCamera(true);
  await waitFor(() => expect(steps).toEqual(['PAY_PARKING_INSTRUCTIONS']));
});
