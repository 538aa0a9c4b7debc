/*
 * Records the pages that the app's web view hands to the native one, with a double that draws
 * nothing. `open` plays the phone's part by reporting each load as ended, and gives back the
 * recorded sources in order.
 */
import { act, render } from '@testing-library/react-native';
import { webData } from './webData';
import { WebView } from './webView';

/**
 * Jest lifts `jest.mock` above this line, and lets its factory use outer variables if their names
 * begin with `mock`.
 */
const mockPages: { source: { uri?: string; html?: string; baseUrl?: string }; onLoadEnd?: () => void }[] = [];

jest.mock('react-native-webview', () => ({
  WebView: (page: (typeof mockPages)[number]) => {
    mockPages.push(page);
    return null;
  },
}));

/** Opens a page until it has loaded, and tells what the phone loaded for it. */
const open = (url: string) => {
  // Emptied in place, since the double keeps adding to this same array.
  mockPages.length = 0;
  const onLoad = jest.fn();
  render(<WebView url={url} title="Page" onLoad={onLoad} />);
  // Ends after three loads at the latest, so a page that never reports to `onLoad` cannot hang the
  // test.
  for (let loads = 0; onLoad.mock.calls.length === 0 && loads < 3; loads += 1) {
    act(() => mockPages.at(-1)!.onLoadEnd?.());
  }
  return mockPages.map(({ source }) => source.uri ?? `clears ${source.baseUrl}`);
};

test('the first page of a site in each session begins without what was stored before', async () => {
  const contact = 'https://site.test/contact-us/';
  expect(open(contact)).toEqual(['clears https://site.test/', contact]);
  expect(open('https://site.test/privacy/')).toEqual(['https://site.test/privacy/']);
  await webData.forget();
  expect(open(contact)).toEqual(['clears https://site.test/', contact]);
});
