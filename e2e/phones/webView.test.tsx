import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ActivityIndicator, DeviceEventEmitter } from 'react-native';

import { isIOS } from '@/platform/device';
import { WebView } from '@/platform/webView';

import { answerLoad } from './libraries/react-native-webview';

const { default: linking } = jest.requireMock<{ default: Record<'canOpenURL' | 'openURL', jest.Mock> }>(
  'react-native/Libraries/Linking/Linking',
);

const tell = (event: string, nativeEvent: object = { url: '' }) =>
  fireEvent(screen.UNSAFE_getByType('RNCWebView' as never), event, { nativeEvent });

test.each([
  ['bank://pay/7', 'bank://pay/7'],
  [
    'intent://pay/7#Intent;package=mx.bank;scheme=bank;S.browser_fallback_url=https%3A%2F%2Fbank;end',
    'bank://pay/7',
  ],
  // No page may make another app open a file, or lead to a store by itself.
  ['intent://contacts#Intent;scheme=content;end', undefined],
  ['market://details?id=mx.bank', undefined],
  ['itms-appss://apps.apple.com/app/id7', undefined],
])('a page with the link %s opens %s', (url, opened) => {
  // Phones say so of each app that this one doesn't declare.
  linking.canOpenURL.mockResolvedValue(false);
  linking.openURL.mockClear();
  render(<WebView title="Page" uri="https://bank.example" />);
  tell('shouldStartLoadWithRequest', { url, lockIdentifier: 7 });
  expect(answerLoad).toHaveBeenLastCalledWith(false, 7);
  expect(linking.openURL.mock.lastCall?.[0]).toBe(opened);
});

test('a pressed link leads to the store', () => {
  render(<WebView title="Page" uri="https://bank.example" />);
  tell('touchStart');
  tell('shouldStartLoadWithRequest', { url: 'market://details?id=mx.bank', lockIdentifier: 7 });
  expect(linking.openURL).toHaveBeenLastCalledWith('market://details?id=mx.bank');
});

test('a page that the phone has ended loads again, but only once', () => {
  const onError = jest.fn();
  render(<WebView title="Page" uri="https://bank.example" onError={onError} />);
  const isLoading = () => screen.UNSAFE_queryAllByType(ActivityIndicator).length > 0;
  tell('loadingStart');
  tell('loadingFinish');
  expect(isLoading()).toBe(false);
  const ended = isIOS ? 'contentProcessDidTerminate' : 'renderProcessGone';
  const view = () => screen.UNSAFE_getByType('RNCWebView' as never).parent!.instance as object;
  const dead = view();
  tell(ended);
  // Android's view never shows a page again.
  expect(view() === dead).toBe(false);
  expect([isLoading(), onError.mock.calls.length]).toEqual([true, 0]);
  tell(ended);
  expect(onError).toHaveBeenCalledTimes(1);
});

test('the keyboard does not shorten a page on an iPhone, which scrolls it above the keyboard', () => {
  render(<WebView title="Page" />);
  fireEvent(screen.root, 'layout', { nativeEvent: { layout: { height: 500 } } });
  act(() => DeviceEventEmitter.emit('keyboardWillShow', { endCoordinates: { height: 300 } }));
  // The app around the page has become shorter.
  expect(screen.root).toHaveStyle(isIOS ? { flex: 0, height: 500 } : { flex: 1 });
});
