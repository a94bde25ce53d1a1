import { type Parking } from '@/core/documents/parking';

import {
  filterParkings,
  formatAllParkings,
  formatRecentParkings,
  type ListEntry,
  normalize,
  sortParkingsByStateAndDistance,
} from './lists';

const parking = (name: string, federalEntity: string | null, lat: number | null = null) =>
  ({ id: name, name, federalEntity, location: lat === null ? null : { lat, lng: -99 } }) as Parking;

const known = [
  parking('Plaza Sur', 'Jalisco', 19.03),
  parking('Ángel', 'Ciudad de México', 19.02),
  parking('Zona Jalapa', 'Ciudad de México', 19.5),
  parking('Sin estado', null, 19),
  parking('Centro', 'Querétaro'),
  parking('Bosque', 'Ciudad de México', 19.01),
];

/** Names of parkings, and names of states in capitals. */
const read = (entries: readonly ListEntry[]) =>
  entries.map((entry) => (typeof entry === 'string' ? entry.toUpperCase() : entry.name));

it.each([
  ['Querétaro', 'queretaro'],
  ['QUERETARO', 'queretaro'],
  ['Peñón', 'penon'],
])('%s is searched as %s', (text, form) => expect(normalize(text)).toBe(form));

it('groups parkings by state in alphabetical order, and omits parkings without a state', () => {
  const { states, parkingsByState } = formatAllParkings(known);
  expect(states).toEqual(['Ciudad de México', 'Jalisco', 'Querétaro']);
  expect(read(Object.values(parkingsByState).flat())).toEqual([
    'Ángel',
    'Bosque',
    'Zona Jalapa',
    'Plaza Sur',
    'Centro',
  ]);
  expect(formatAllParkings([])).toEqual({ states: [], parkingsByState: {} });
});

it('lists recent parkings under the names of their states', () => {
  const { parkings, stickyHeaderIndices } = formatRecentParkings(known.slice(0, 3));
  expect(read(parkings)).toEqual(['CIUDAD DE MÉXICO', 'Ángel', 'Zona Jalapa', 'JALISCO', 'Plaza Sur']);
  expect(stickyHeaderIndices).toEqual([0, 3]);
  expect(formatRecentParkings([])).toEqual({ parkings: [], stickyHeaderIndices: [] });
});

it.each([
  ['jal', ['CIUDAD DE MÉXICO', 'Zona Jalapa', 'JALISCO', 'Plaza Sur'], [0, 2]],
  ['queretaro', ['QUERÉTARO', 'Centro'], [0]],
  ['angel', ['CIUDAD DE MÉXICO', 'Ángel'], [0]],
  ['angel ', [], []],
  ['nada', [], []],
])('a search for %j finds %j', (searchValue, found, headers) => {
  const { parkings } = formatRecentParkings(known);
  const result = filterParkings({ parkings, searchValue });
  expect(read(result.parkings)).toEqual(found);
  expect(result.stickyHeaderIndices).toEqual(headers);
  expect(filterParkings({ parkings, searchValue, getStickyHeaders: false })).toEqual({
    parkings: result.parkings.filter((entry) => typeof entry !== 'string'),
  });
});

const unsorted = Object.values(formatAllParkings(known).parkingsByState).flat();
it.each([
  [
    'by distance for a user near Bosque',
    { lat: 19.01, lng: -99 },
    ['CIUDAD DE MÉXICO', 'Bosque', 'Ángel', 'Zona Jalapa', 'JALISCO', 'Plaza Sur', 'QUERÉTARO', 'Centro'],
  ],
  [
    'by distance for a user near Plaza Sur',
    { lat: 19.031, lng: -99 },
    ['JALISCO', 'Plaza Sur', 'CIUDAD DE MÉXICO', 'Ángel', 'Bosque', 'Zona Jalapa', 'QUERÉTARO', 'Centro'],
  ],
  [
    'in their given order if the location is unknown',
    { lat: null, lng: null },
    ['CIUDAD DE MÉXICO', 'Ángel', 'Bosque', 'Zona Jalapa', 'JALISCO', 'Plaza Sur', 'QUERÉTARO', 'Centro'],
  ],
])('sorts states and parkings %s', (_, location, expected) =>
  expect(read(sortParkingsByStateAndDistance({ parkings: unsorted, location }))).toEqual(expected),
);

it('says how far a parking is', () => {
  const [, nearest] = sortParkingsByStateAndDistance({ parkings: known, location: { lat: 19.01, lng: -99 } });
  expect(nearest).toMatchObject({ name: 'Bosque', distance: 0 });
});
