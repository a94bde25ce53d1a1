/** Tells the phone's web view whether to load what it has asked for. */
export const answerLoad = jest.fn<void, [isLoaded: boolean, lockIdentifier: number]>();

jest.doMock('react-native-webview/lib/NativeRNCWebViewModule', () => ({
  __esModule: true,
  default: { shouldStartLoadWithLockIdentifier: answerLoad },
}));
jest.doMock('react-native-webview/lib/RNCWebViewNativeComponent', () => ({
  __esModule: true,
  default: 'WebView',
}));
