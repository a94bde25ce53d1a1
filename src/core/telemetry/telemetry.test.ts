import { getStateStore } from '@/core/store';
import { configureStore } from '@/core/store/configure';
import { updateDeviceInfoProperties } from '@/core/store/deviceInfo/actions';
import { FETCH_REMOTE_CONFIG_SUCCESS } from '@/core/store/featureFlags';
import { defaultFeatureFlags } from '@/core/store/featureFlags/defaults';
import { getSentEvents } from '@/platform/telemetry';

import { ClerverTap } from './cleverTap';
import { Firebase } from './firebase';
import { SingularSDK } from './singular';
import { UXcam } from './uxCam';

function sentBy(action: () => void) {
  const before = getSentEvents().length;
  action();
  return getSentEvents().slice(before);
}
const vendors = (action: () => void) => sentBy(action).map(({ vendor, name }) => `${vendor}: ${name}`);

const set = (isEmulator: boolean, uxCamEnabled: boolean) => {
  const { dispatch } = getStateStore();
  dispatch(updateDeviceInfoProperties({ isEmulator }));
  dispatch(FETCH_REMOTE_CONFIG_SUCCESS({ ...defaultFeatureFlags, uxCamEnabled }));
};

test('without a store, analytics events are sent, but no engagement events', () => {
  expect(vendors(() => ClerverTap.logEvent({ event: 'early' }))).toEqual([]);
  expect(vendors(() => Firebase.logEvent({ event: 'early' }))).toEqual(['analytics: early']);
});

test.each([
  ['a phone goes to engagement and to the recording', false, true, ['engagement: tap', 'recording: tap']],
  ['a phone without recording goes to engagement only', false, false, ['engagement: tap']],
  ['an emulator is not sent', true, true, []],
])('an engagement event from %s', async (_, isEmulator, uxCamEnabled, expected) => {
  await configureStore();
  set(isEmulator, uxCamEnabled);
  expect(vendors(() => ClerverTap.logEvent({ event: 'tap' }))).toEqual(expected);
});

test('a recording is closed only if it was opened, even after its flag was switched off', async () => {
  await configureStore();
  set(false, true);
  expect(vendors(UXcam.stopRecording)).toEqual([]);
  expect(vendors(() => [UXcam.startRecording(), UXcam.startRecording()])).toEqual([
    'recording: open recording',
  ]);
  set(false, false);
  expect(vendors(() => [UXcam.allowShortBreak(), UXcam.stopRecording()])).toEqual([
    'recording: allow short break',
    'recording: close recording',
  ]);
});

test('the revenue of a purchase is its commission, and a coupon "na" is not sent', async () => {
  await configureStore();
  const purchase = {
    total: 62,
    commission: 7,
    currency: 'MXN',
    couponId: 'na',
    couponName: 'na',
    campaignId: 'c-12',
  };
  const [event] = sentBy(() => SingularSDK.trackPurchase(purchase));
  expect(event).toMatchObject({
    name: 'in_app_purchase',
    props: { amount: 7, total: 62, campaignId: 'c-12' },
  });
  expect(event?.props).not.toHaveProperty('couponId');
});

test("events are sent without credentials, and data that can't be serialised throws no error", () => {
  const circle: Record<string, unknown> = {};
  circle.circle = circle;
  expect(
    sentBy(() =>
      Firebase.logEvent({ event: 'login', props: { token: 'x', user: { tokenLong: 'y', id: 1 } } }),
    )[0]?.props,
  ).toEqual({ user: { id: 1 } });
  expect(() => Firebase.logEvent({ event: 'circle', props: circle })).not.toThrow();
});
