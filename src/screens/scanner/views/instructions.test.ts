import { type Establishment } from '@/core/scanner';

import { getInstructions } from './instructions';

const BARCODE = { ticketType: ['Barcode'] };
const ON = { canScan: true, manualCapture: true };

test.each([
  ['SCAN', {}, 'qr', 'qr', 'help'],
  ['SCAN', BARCODE, 'barcode', 'barcode', 'help'],
  ['SINGLE_CHECK_DIGITAL', {}, 'qr', 'qr', 'help'],
  ['HYBRID', BARCODE, 'barcode', 'barcode', 'manualCapture'],
  ['MANUAL_CAPTURE', {}, 'onlyManual', undefined, 'manualCapture'],
  ['HYBRID_DOUBLE_CHECK', {}, 'instructions.hybridDC', 'entry', 'manualCapture'],
  ['HYBRID_DOUBLE_CHECK', BARCODE, 'instructions.hybridDCBarcode', 'entry', 'manualCapture'],
  ['DOUBLE_CHECK', {}, 'instructions.doubleCheck', 'entry', undefined],
  ['MANUAL_CAPTURE_DOUBLE_CHECK', {}, 'instructions.doubleCheck', 'entry', undefined],
])('parking type %s (%j): title %s, picture %s, button %s', (parkingType, more, title, picture, action) => {
  const parking = { parkingType, ...more } as Establishment;
  expect(getInstructions(parking, ON)).toMatchObject({ title, picture, action, outOfService: false });
});

test.each([
  ['HYBRID', true, { outOfService: true, canTypeInstead: true }],
  ['HYBRID', false, { outOfService: true, canTypeInstead: false }],
  ['SCAN', true, { outOfService: true, canTypeInstead: false }],
  ['MANUAL_CAPTURE', true, { outOfService: false }],
])('without scanning, a %s parking (manual capture: %s) has %j', (parkingType, manualCapture, expected) => {
  const parking = { parkingType } as Establishment;
  expect(getInstructions(parking, { canScan: false, manualCapture })).toMatchObject(expected);
});
