const allow = () => Promise.resolve({ status: 'granted', granted: true, canAskAgain: true });

jest.doMock('expo-image-picker', () => ({
  ...jest.requireActual<object>('expo-image-picker'),
  getCameraPermissionsAsync: allow,
  requestCameraPermissionsAsync: allow,
}));
