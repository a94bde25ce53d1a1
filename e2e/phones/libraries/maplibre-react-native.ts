jest.doMock('@maplibre/maplibre-react-native', () => ({
  Camera: 'Camera',
  Map: 'Map',
  Marker: 'Marker',
  UserLocation: 'UserLocation',
}));
