// The preset's mock always gives the same bytes, and so equal idempotency keys. Can go once it doesn't.
jest.doMock('expo-crypto', () => jest.requireActual<object>('node:crypto'));
