import { NativeModules } from 'react-native';

export const stripe = {
  getConstants: () => ({}),
  addListener: () => undefined,
  removeListeners: () => undefined,
  confirmPlatformPay: jest.fn(),
};
Object.assign(NativeModules, { StripeSdk: stripe });
