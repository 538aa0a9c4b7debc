/*
 * Runs the attachment hook with a mocked file picker and a scripted support service, so that
 * checks, room and uploads go through the hook's real code. Each test sets what the picker returns
 * once, lets act settle the pick and its uploads, and then reads files, keys and flags from the
 * current result.
 */
import { act, renderHook } from '@testing-library/react-native';
import * as filePicker from '@/platform/filePicker';
import { answerSupport } from '../testing/supportService';
import { useAttachments } from './useAttachments';

jest.mock('@/platform/filePicker');
const { pickDocuments, pickImages } = jest.mocked(filePicker);

const picked = (...names: string[]) => names.map((name) => ({ uri: `file:///${name}`, name, size: 10 }));

/** Answers each upload with the status with which the file's name begins. */
const uploadAs = (statusOf: (call: number) => number | Promise<number>) => {
  // Only the request after the presign raises this, so statusOf gets 0 for the first upload and 1
  // for the second.
  let uploads = 0;
  answerSupport(async ({ path }) =>
    path === '/attachment-presign'
      ? { body: { url: 'https://store.example', key: `key ${uploads}` } }
      : { status: await statusOf(uploads++) },
  );
};

const open = () => renderHook(() => useAttachments()).result;

test('files are taken as far as there is room, and each is checked', async () => {
  uploadAs(() => 204);
  const tray = open();
  // 12,000,000 bytes is over the limit, so the file is refused without an upload, yet it keeps its
  // place in the tray.
  pickDocuments.mockResolvedValueOnce([{ ...picked('large.pdf')[0]!, size: 12_000_000 }]);
  await act(() => tray.current.pickDocuments());
  expect(tray.current.files).toMatchObject([
    { status: 'error', error: 'large.pdf: File is too large. Max 10 MB.' },
  ]);

  pickImages.mockResolvedValueOnce(picked('a.png', 'b.png', 'c.png'));
  await act(() => tray.current.pickImages());
  // The refused file holds one of 3 places, which leaves 2. The mock returns three all the same,
  // so c.png is cut.
  expect(pickImages).toHaveBeenCalledWith(2);
  expect(tray.current).toMatchObject({ full: true, uploading: false, pickError: 'Up to 3 files.' });
  expect(tray.current.files.map(({ name }) => name)).toEqual(['large.pdf', 'a.png', 'b.png']);
  expect(tray.current.keys).toHaveLength(2);

  pickDocuments.mockResolvedValueOnce(picked('d.png'));
  await act(() => tray.current.pickDocuments());
  // With no room left, add clears the old message and returns before it could set a new one.
  expect(tray.current).toMatchObject({ files: { length: 3 }, pickError: null });
});

test('an upload fails by itself, and what was removed meanwhile does not come back', async () => {
  let finish = (_status: number) => undefined as void;
  uploadAs((call) => (call === 0 ? 400 : new Promise<number>((resolve) => (finish = resolve))));
  const tray = open();
  pickDocuments.mockResolvedValueOnce(picked('a.png', 'b.png'));
  await act(() => tray.current.pickDocuments());
  expect(tray.current.files).toMatchObject([
    { status: 'error', error: 'a.png: File is too large. Max 10 MB.' },
    { status: 'uploading' },
  ]);
  act(() => tray.current.remove(tray.current.files[1]!.id));
  // The file is gone when its upload ends: change looks for its id, finds none and puts nothing
  // back.
  await act(async () => finish(204));
  expect(tray.current).toMatchObject({ files: { length: 1 }, keys: [], uploading: false });
});
