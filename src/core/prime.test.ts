import { getPrimeSubscription, getRunningSubscription } from './prime';

const running = { id: 'a', status: 'ACTIVE', cancelCause: null };
const unstarted = { id: 'b', status: 'UNSTARTED', cancelCause: null };
const declined = { id: 'c', status: 'NOT_ACTIVE', cancelCause: 'PAYMENT_FAILED' };
const given = (subscription?: object) => getPrimeSubscription({ subscription });

it.each([
  ['no user', getPrimeSubscription(), [undefined, false, undefined, true]],
  ['never subscribed', given({ firstTime: true, prime: [] }), [undefined, false, undefined, true]],
  ['left long ago', given({ firstTime: false, prime: [] }), [undefined, false, undefined, false]],
  ['one that runs', given({ firstTime: true, prime: [running] }), ['a', true, undefined, false]],
  ['one that is to start', given({ prime: [unstarted] }), ['b', false, undefined, false]],
  ['a change of plan', given({ prime: [running, unstarted] }), ['b', true, 'a', false]],
  [
    'a declined charge',
    given({ firstTime: false, prime: [], mostRecentSub: declined }),
    ['c', false, undefined, false],
  ],
  [
    'a first card that was declined, which leaves the free month',
    given({ firstTime: true, prime: [], mostRecentSub: declined }),
    ['c', false, undefined, true],
  ],
  [
    'one the user ended',
    given({ firstTime: false, prime: [], mostRecentSub: { ...declined, cancelCause: 'CANCELED_BY_USER' } }),
    [undefined, false, undefined, false],
  ],
])('%s', (_, { activeSubscription, lastSubscription, firstTime }, expected) => {
  expect([
    activeSubscription.sub.id,
    activeSubscription.extraData.active,
    lastSubscription.sub.id,
    firstTime,
  ]).toEqual(expected);
  expect(lastSubscription.extraData.canceled).toBe(!!lastSubscription.sub.id);
});

it.each([
  ['one that runs', [running], 'a'],
  ['one that waits for its bank', [{ ...declined, cancelCause: null }], undefined],
  ['a change that waits for its day', [running, unstarted], 'a'],
])('the benefits are those of %s', (_, prime, id) => {
  expect(getRunningSubscription(given({ prime })).id).toBe(id);
});
