import '../../../node_modules/@react-native-google-signin/google-signin/jest/build/jest/setup';

type Native = Record<string, jest.Mock>;
/** The native module, which the tests ask what it was told. */
export const { NativeModule: google } = jest.requireMock<{ NativeModule: Native }>(
  '../../../node_modules/@react-native-google-signin/google-signin/lib/module/spec/NativeGoogleSignin',
);
