import { fireEvent, screen } from '@testing-library/react';

import { type Establishment, type SheetError, type SheetStateProps } from '@/core/scanner';
import { configureStore } from '@/core/store/configure';
import { renderView } from '@/screens/testView';

import { ScanError } from './ScanError';

beforeAll(() => configureStore());

const parking = (name: string, parkingType: string, boleto = '', online = true) =>
  ({ id: name, name, parkingType, online, ticketData: { boleto } }) as Establishment;

const HERE = parking('Here', 'HYBRID', '1200357');

/** Shows the sheet for an error and writes down what it does to the scanner. */
function show(error: SheetError | null, situation: Partial<SheetStateProps> = {}, chosen?: Establishment) {
  const steps: string[] = [];
  const summarize = (value: unknown): unknown => {
    const { state, name, newEstablishment } = (value ?? {}) as Record<string, unknown>;
    return state ?? name ?? (newEstablishment ? summarize(newEstablishment) : value === true);
  };
  const step =
    (name: string) =>
    (...values: unknown[]) =>
      void steps.push([name, ...values.map(summarize).filter(Boolean)].join(' '));
  const props = {
    establishment: HERE,
    transaction: { id: '' },
    scanData: [],
    navigationHistory: [],
    locale: 'es',
    showPicker: ({ onSelect }: { onSelect(parking?: Establishment): void }) => chosen && onSelect(chosen),
    ...Object.fromEntries(
      [
        'clearError',
        'clearScanData',
        'goToLastState',
        'retrySearch',
        'setErr',
        'setNewEstablishment',
        'setNewState',
      ].map((name) => [name, step(name)]),
    ),
    ...situation,
    error,
  } as unknown as SheetStateProps;
  renderView(<ScanError {...props} />);
  return steps;
}

// Whatever fades in counts as hidden until its animation runs, which it never does here.
const found = () => screen.getAllByRole('button', { hidden: true });
const nameOf = (button: HTMLElement) =>
  (button.getAttribute('aria-label') ?? button.textContent).replace(/\p{Co}/gu, '');
const buttons = () => found().map(nameOf);
const press = (name: string) => fireEvent.click(found().find((button) => nameOf(button) === name)!);

const LEAVE = ['goToLastState', 'clearError'];
const FORGET = ['clearScanData', 'clearError', 'goToLastState'];
const TO_TYPING = ['clearScanData', 'clearError', 'setNewState MANUAL_CAPTURE'];
const AGAIN = ['goToLastState', 'setErr'];
const [WRONG, TYPE] = ['¿Qué puede estar mal?', 'Intentar con captura manual'];
const CHAT = 'Solicitar ayuda por WhatsApp';
const CART = { transaction: { id: '7' } } as Partial<SheetStateProps>;
const FROM_HOME = { lastSheetState: { state: 'HOME', index: 0 } } as Partial<SheetStateProps>;

type Row = [
  type: string,
  code: string,
  Partial<SheetStateProps>,
  shown: string[],
  press: string,
  steps: string[],
];
test.each<Row>([
  ['PARKING_TIKCET', 'TICKET_ALREADY_PAID', {}, ['Entendido'], 'Entendido', LEAVE],
  ['PARKING_TIKCET', 'VERIFY_TICKET_IN_CASHIER', {}, ['Entendido'], 'Entendido', LEAVE],
  ['PARKING_TIKCET', 'TICKET_NOT_FOUND', {}, ['Here', WRONG, 'Reintentar', 'Cerrar'], 'Reintentar', FORGET],
  ['PARKING_TIKCET', 'TICKET_NOT_FOUND', FROM_HOME, ['Here', WRONG, TYPE, 'Cerrar'], TYPE, TO_TYPING],
  ['PARKING_TIKCET', 'TICKET_NOT_FROM_RUZIDUV', FROM_HOME, ['Here', 'Cerrar'], 'Cerrar', FORGET],
  ['PARKING_TIKCET', 'LIVE_TRANSACTION_IN_PARKING', {}, [CHAT, 'Entendido'], 'Entendido', LEAVE],
  ['PARKING_TIKCET', 'SERVER', {}, ['Reintentar'], 'Reintentar', AGAIN],
  ['CAMPAIGN', 'CAMPAIGN_NOT_IN_PARKING', {}, ['Cambiar de estacionamiento', 'Cerrar'], 'Cerrar', LEAVE],
  ['CAMPAIGN', 'CAMPAIGN_NOT_IN_PARKING', CART, ['Entendido'], 'Entendido', LEAVE],
  ['CAMPAIGN', 'CAMPAIGN_OUT_OF_SCHEDULE', {}, ['Entendido'], 'Entendido', LEAVE],
  ['CAMPAIGN', 'DISCOUNT_NOT_FOUND', {}, ['Entendido'], 'Entendido', LEAVE],
  ['DOUBLE_CHECK', 'CHECK_OUT_WITHOUT_CHECK_IN', {}, [CHAT, 'Entendido'], 'Entendido', LEAVE],
  ['DOUBLE_CHECK', 'TICKET_NOT_FOUND', FROM_HOME, [CHAT, 'Reintentar'], 'Reintentar', FORGET],
  ['VALET', 'TICKET_NOT_FOUND', {}, ['Entendido'], 'Entendido', LEAVE],
  ['UNKNOWN', 'SERVER', {}, ['Reintentar'], 'Reintentar', AGAIN],
])('the error %s %s has the right buttons and next steps', (type, code, situation, shown, pressed, steps) => {
  const done = show({ type, code, err: {} }, situation);
  expect(buttons()).toEqual(shown);
  press(pressed);
  expect(done).toEqual(steps);
});

test.each([
  ['a title and a message', { title: 'Ya pagado', message: 'Puedes salir.' }, 'Ya pagadoPuedes salir.'],
  ['only a title', { title: 'Ya pagado' }, 'Ya pagadoInténtalo de nuevo o reinicia tu app.'],
  ['only a message', { message: 'Puedes salir.' }, 'Algo salió malPuedes salir.'],
  ['neither title nor message', {}, 'Algo salió malInténtalo de nuevo o reinicia tu app.'],
])('when the server sends %s, the app adds its own text for what is missing', (_, entry, words) => {
  show({ type: 'VALET', code: 'SERVER', err: { graphQLErrors: [entry] } });
  expect(screen.getByRole('heading', { hidden: true }).parentElement?.textContent).toBe(words);
});

test('a repeated error shows its second-attempt message, and a help button instead of a retry', () => {
  const entry = { title: 'No pudimos', message: 'Intenta otra vez.', messageSecondAttempt: 'Ve al cajero.' };
  show({ type: 'UNKNOWN', code: 'SERVER', err: { errors: [entry] }, extra: { countGenericErr: 2 } });
  expect(screen.getByRole('heading', { hidden: true }).parentElement?.textContent).toBe(
    'No pudimosVe al cajero.',
  );
  expect(buttons()).toEqual(['Ayuda']);
});

test('the error for a campaign outside its hours shows where and when it is valid', () => {
  const campaign = {
    id: '1',
    descriptions: [{ name: 'Cine' }],
    Parkings: [{ name: 'Reforma' }, {}, { name: 'Antara' }],
    schedule: [
      { days: [1, 3, 5], schedule: [{ from: '14:30:00', to: '20:00:00' }] },
      { days: [0], schedule: [] },
    ],
  };
  show({ type: 'CAMPAIGN', code: 'CAMPAIGN_OUT_OF_SCHEDULE', err: {}, data: { campaign } });
  expect(document.body.textContent).toContain(
    'Descuento Cine no aplica en este horario' +
      'Descuento exclusivo en Reforma, Antara solo en estos horarios:' +
      'Lunes, Miércoles, Viernes02:30 pm - 08:00 pmDomingoTodo el día',
  );
});

describe('changing the parking of a ticket that was not found', () => {
  const typed = { scanData: [{ type: 'manual', data: '1200357' }] };
  const read = { scanData: [{ type: 'QR', data: '1200357' }] };
  const instructions = { ...read, navigationHistory: [{ state: 'PAY_PARKING_INSTRUCTIONS', index: 0 }] };

  test.each<[string, object, Establishment, string[]]>([
    [
      'opens manual capture if tickets are typed there',
      read,
      parking('There', 'MANUAL_CAPTURE'),
      ['setNewState MANUAL_CAPTURE'],
    ],
    [
      'opens the scanning instructions if tickets are scanned there',
      read,
      parking('There', 'SCAN'),
      ['setNewState PAY_PARKING_INSTRUCTIONS'],
    ],
    ['goes back to instructions that were open', instructions, parking('There', 'SCAN'), ['goToLastState']],
    ['goes back if numbers are shorter there', typed, parking('There', 'HYBRID', '4821'), ['goToLastState']],
    ['switches from typing to the instructions', typed, parking('There', 'SCAN'), ['goToLastState true']],
  ])('%s', (_, situation, there, steps) => {
    const done = show({ type: 'PARKING_TIKCET', code: 'TICKET_NOT_FOUND', err: {} }, situation, there);
    press('Here');
    expect(done).toEqual(['clearScanData', 'clearError', 'setNewEstablishment There', ...steps]);
  });

  test.each<[string, Establishment, string[]]>([
    [
      'searches for a typed number again if ticket numbers have the same length there',
      parking('There', 'HYBRID', '7654321'),
      ['setNewEstablishment There', 'retrySearch There'],
    ],
    [
      'clears a typed number if the new parking is offline',
      parking('There', 'HYBRID', '7654321', false),
      ['clearScanData', 'clearError', 'setNewEstablishment There true true'],
    ],
    ['does nothing if no parking is chosen', undefined as unknown as Establishment, []],
  ])('%s', (_, there, steps) => {
    const done = show({ type: 'PARKING_TIKCET', code: 'TICKET_NOT_FOUND', err: {} }, typed, there);
    press('Here');
    expect(done).toEqual(steps);
  });
});
