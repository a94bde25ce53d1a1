import { act, render, screen, waitFor } from '@testing-library/react';

import { WebView } from './webView';

const page = () => screen.getByTitle<HTMLIFrameElement>('Page');

test.each([
  'javascript:alert(1)',
  ' javascript:alert(1)',
  'data:text/html,<script>1</script>',
  '/app',
  'https:///',
  'http://example.com/',
  `${location.origin}@example.com/`,
])('a web view with the address "%s" stays empty, and shows no spinner', async (uri) => {
  render(<WebView title="Page" uri={uri} html="<p>Other</p>" />);
  expect(screen.queryByRole('progressbar')).toBeNull();
  await act(() => new Promise((loaded) => page().addEventListener('load', loaded)));
  expect([page().getAttribute('src'), page().getAttribute('srcdoc')]).toEqual([null, null]);
});

test('HTML without an address does not get the origin of the app', async () => {
  render(<WebView title="Page" html="<p>Hello</p>" />);
  expect(page().srcdoc).toBe('<p>Hello</p>');
  expect(page().getAttribute('sandbox')).not.toContain('allow-same-origin');
  await waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());
});
