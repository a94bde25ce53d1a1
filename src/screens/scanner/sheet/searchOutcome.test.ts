import { type Parking } from '@/core/documents/parking';

import { outcomeOf, type SearchOutcome } from './searchOutcome';
import { type ParkingSearch } from './searchParkings';

type Searched = Parameters<typeof outcomeOf>[1];

const parking = (id: string, fields: Partial<Parking> = {}) =>
  ({ id, online: true, parkingType: 'HYBRID', ...fields }) as Parking;
const [HERE, THERE] = [parking('here'), parking('there')];
const OFFLINE = parking('there', { online: false });
const WITHOUT_FIELD = parking('there', { parkingType: 'SCAN' });

type Answer = Parking | 'BACK' | 'NO_PARKINGS' | 'NO_NEAREST_PARKING';
const answer = (given: Answer): ParkingSearch => ({
  location: { lat: 19, lng: -99 },
  isOutOfCoverage: false,
  parkings: typeof given === 'string' ? [] : [given],
  error: typeof given === 'string' ? { code: given } : null,
});

const FIRST: Searched = { isOvertaken: false, state: '', former: {}, isUpdate: false, isLate: false };
const BACK_AT_HOME: Searched = { ...FIRST, state: 'HOME', former: HERE, isUpdate: true };
const chosen = { ...HERE, confirmed: true };
const left = { ...chosen, mayHaveLeft: true };

type Case = [string, Answer, Searched, SearchOutcome];
test.each<Case>([
  ['the first search finds a parking', HERE, FIRST, { parking: HERE, state: 'HOME' }],
  ['... an offline one', OFFLINE, FIRST, { parking: OFFLINE, state: 'PARKING_CONNECTION_STATUS' }],
  ['... none', 'NO_PARKINGS', FIRST, { error: { code: 'NO_PARKINGS' }, state: 'HOME' }],
  ['... no position', 'BACK', FIRST, { error: { code: 'BACK' }, state: 'SEARCH_INITIAL_PARKING' }],

  ['who comes back is still there', HERE, BACK_AT_HOME, {}],
  ['... is elsewhere', THERE, BACK_AT_HOME, { parking: THERE }],
  [
    '... is nearest to the same one as when they chose',
    THERE,
    { ...BACK_AT_HOME, former: chosen, formerNearest: 'there' },
    {},
  ],
  [
    '... but hours later',
    THERE,
    { ...BACK_AT_HOME, former: left, formerNearest: 'there' },
    { parking: THERE },
  ],
  ['... types a ticket number', THERE, { ...BACK_AT_HOME, state: 'MANUAL_CAPTURE' }, { parking: THERE }],
  [
    '... where numbers are not typed',
    WITHOUT_FIELD,
    { ...BACK_AT_HOME, state: 'MANUAL_CAPTURE' },
    { parking: WITHOUT_FIELD, state: 'HOME' },
  ],
  ['... is busy at an offline parking', OFFLINE, { ...BACK_AT_HOME, state: 'ACTIONS' }, { parking: OFFLINE }],

  [
    'a failed update is told',
    'BACK',
    BACK_AT_HOME,
    { error: { code: 'BACK' }, state: 'SEARCH_INITIAL_PARKING' },
  ],
  ['... not to who is busy', 'BACK', { ...BACK_AT_HOME, state: 'ACTIONS' }, {}],
  ['... nor to who has chosen the parking', 'BACK', { ...BACK_AT_HOME, former: chosen }, {}],
  ['... nor to who will be asked for it', 'BACK', { ...BACK_AT_HOME, former: left }, {}],
  ['... nor to who has closed this notice before', 'BACK', { ...BACK_AT_HOME, former: {} }, {}],
  ['... nor to who could go on meanwhile', 'BACK', { ...BACK_AT_HOME, isLate: true }, {}],
  [
    '... but that there are no parkings is',
    'NO_PARKINGS',
    { ...BACK_AT_HOME, former: left },
    { error: { code: 'NO_PARKINGS' }, state: 'HOME' },
  ],
])('%s', (_, given, searched, outcome) => expect(outcomeOf(answer(given), searched)).toEqual(outcome));
