import { getPrimeSubscription, getRunningSubscription } from './prime';

const running = { id: 'a', status: 'ACTIVE', cancelCause: null };
const unstarted = { id: 'b', status: 'UNSTARTED', cancelCause: null };
const declined = { id: 'c', status: 'NOT_ACTIVE', cancelCause: 'PAYMENT_FAILED' };
const given = (subscription?: object) => getPrimeSubscription({ subscription });

it.each([
  ['a missing user', getPrimeSubscription(), [undefined, false, undefined, true]],
  ['a user who never subscribed', given({ firstTime: true, prime: [] }), [undefined, false, undefined, true]],
  ['a user who left long ago', given({ firstTime: false, prime: [] }), [undefined, false, undefined, false]],
  ['a running subscription', given({ firstTime: true, prime: [running] }), ['a', true, undefined, false]],
  ['a subscription that has not started yet', given({ prime: [unstarted] }), ['b', false, undefined, false]],
  ['a change of plan', given({ prime: [running, unstarted] }), ['b', true, 'a', false]],
  [
    'a declined charge',
    given({ firstTime: false, prime: [], mostRecentSub: declined }),
    ['c', false, undefined, false],
  ],
  [
    'a declined first charge, which keeps the free month',
    given({ firstTime: true, prime: [], mostRecentSub: declined }),
    ['c', false, undefined, true],
  ],
  [
    'a subscription that the user cancelled',
    given({ firstTime: false, prime: [], mostRecentSub: { ...declined, cancelCause: 'CANCELED_BY_USER' } }),
    [undefined, false, undefined, false],
  ],
])('getPrimeSubscription handles %s', (_, { activeSubscription, lastSubscription, firstTime }, expected) => {
  expect([
    activeSubscription.sub.id,
    activeSubscription.extraData.active,
    lastSubscription.sub.id,
    firstTime,
  ]).toEqual(expected);
  expect(lastSubscription.extraData.canceled).toBe(!!lastSubscription.sub.id);
});

it.each([
  ['those of the running plan', [running], 'a'],
  ['none while the bank has not answered', [{ ...declined, cancelCause: null }], undefined],
  ['those of the old plan until the new one starts', [running, unstarted], 'a'],
])('the Prime benefits are %s', (_, prime, id) => {
  expect(getRunningSubscription(given({ prime })).id).toBe(id);
});
