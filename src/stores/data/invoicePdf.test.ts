/*
 * Checks which requests a PDF download makes and which answers are refused before anything is
 * kept. `fetch` and `keepDocument` are replaced, while the token storage is real, so the order of
 * signing in and out matters.
 */
import { apiClientV2 } from '@/core/http/apiClientV2';
import * as files from '@/platform/files';
import { downloadInvoicePdf } from './invoicePdf';

test('only a PDF is kept, and it is asked for with the session if there is one', async () => {
  // Makes a new `Response` for each call, as a body can be read only once.
  const fetched = jest.fn(async (..._request: unknown[]) => new Response('%PDF-1.4', { status: 200 }));
  globalThis.fetch = fetched as unknown as typeof fetch;
  const keep = jest.spyOn(files, 'keepDocument').mockImplementation(async ({ name }) => `file:///${name}`);

  await apiClientV2.clearAuthTokens();
  // Both dots and the slash each become a dash, so `invoice-` plus `---12` gives four dashes.
  expect(await downloadInvoicePdf(7, '../12')).toMatchObject({ uri: 'file:///invoice----12.pdf' });
  await apiClientV2.setAuthTokens({ accessToken: 'a', client: 'c', uid: '', tokenType: 'Bearer' });
  await downloadInvoicePdf(7, 12);
  const accept = { Accept: 'application/pdf', 'cache-control': 'no-store' };
  expect(fetched.mock.calls).toEqual([
    [expect.stringMatching(/\/v1\/stores\/7\/invoices\/..%2F12\/download_pdf$/), expect.anything()],
    [expect.stringMatching(/\/v1\/stores\/7\/invoices\/12\/download_pdf$/), expect.anything()],
  ]);
  expect(fetched.mock.calls.map(([, options]) => (options as RequestInit).headers)).toEqual([
    accept,
    { ...accept, 'access-token': 'a', client: 'c' },
  ]);

  // Forgets the two successful downloads, so the last check covers only the refused ones.
  keep.mockClear();
  fetched.mockResolvedValueOnce(new Response('%PDF-1.4', { status: 206 }));
  await expect(downloadInvoicePdf(7, 12)).rejects.toThrow('Server returned status code: 206');
  fetched.mockResolvedValueOnce(new Response('<html>', { status: 200 }));
  await expect(downloadInvoicePdf(7, 12)).rejects.toThrow('The server sent no PDF.');
  // Signs out while the request is running: the PDF is fine, but the session is gone.
  fetched.mockImplementationOnce(async () => {
    await apiClientV2.clearAuthTokens();
    return new Response('%PDF-1.4', { status: 200 });
  });
  await expect(downloadInvoicePdf(7, 12)).rejects.toThrow('Please sign in again.');
  expect(keep).not.toHaveBeenCalled();
});
