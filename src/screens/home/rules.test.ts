import { getAllActions } from './actionTable';
import { pickNearParkings } from './rules';

const at = (id: string, lat?: number) => ({ id, location: lat === undefined ? null : { lat, lng: -99 } });
const parkings = [at('far', 20), at('here', 19), at('lost'), at('near', 19.1), at('next', 19.2)];
const here = { lat: 19, lng: -99 };

it.each([
  ['the nearest, without the current one', parkings, here, 'here', ['near', 'next', 'far']],
  ['never more than three', parkings, here, undefined, ['here', 'near', 'next']],
  [
    'in the given order without a position',
    parkings,
    { lat: null, lng: null },
    'here',
    ['far', 'lost', 'near'],
  ],
  ['none if only the current one is near', [at('here', 19)], here, 'here', []],
  ['none for an empty list', [], here, 'here', []],
])('near parkings: %s', (_, list, location, current, expected) =>
  expect(pickNearParkings(list, location, current).map(({ id }) => id)).toEqual(expected),
);

it.each([
  ['5da72935954061000ee397c1', true, true],
  ['5da72935954061000ee397c1', false, false],
  ['another', true, false],
  [undefined, true, false],
])('at the parking %s with the valet flag %s, valet is offered: %s', (id, valetVisible, offered) =>
  expect('VALET' in getAllActions({ establishment: { id }, valetVisible })).toBe(offered),
);
