import app from '../../../app.json';

// The tests begin without any company's account, also once app.json has some.
const { extra, android } = app.expo as { extra: Record<string, unknown>; android: object };
for (const name in extra) if (/KEY|TOKEN|_ID$|MERCHANT|CONEKTA/.test(name)) extra[name] = `sandbox-${name}`;
Reflect.deleteProperty(android, 'googleServicesFile');

jest.doMock('expo-constants', () => ({
  __esModule: true,
  default: { expoConfig: jest.requireActual<typeof app>('../../../app.json').expo },
}));
