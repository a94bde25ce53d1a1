import { NativeModules } from 'react-native';

/** Apple Pay's sheet. */
export const sheet = { show: jest.fn(), complete: jest.fn(() => Promise.resolve()) };
Object.assign(NativeModules, { Payments: sheet });
