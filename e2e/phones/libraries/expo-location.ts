const allow = () => Promise.resolve({ status: 'granted', granted: true, canAskAgain: true });

jest.doMock('expo-location', () => ({
  __esModule: true,
  ...jest.requireActual<object>('expo-location'),
  getForegroundPermissionsAsync: allow,
  requestForegroundPermissionsAsync: allow,
  getCurrentPositionAsync: () => Promise.resolve({ coords: { latitude: 19.4326, longitude: -99.1332 } }),
}));
