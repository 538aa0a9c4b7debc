/*
 * Checks that useAppUpdate first counts the installation and then asks the store, and that the
 * person is bothered only when a newer version is known. The device, the links and the store check
 * are mocked, while the count goes through the make-believe back end and the mark of it through
 * plainStore.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { answerWith } from '@/core/testing/backEnd';
import { openUrl } from '@/platform/links';
import { plainStore } from '@/platform/plainStore';
import { checkStoreVersion } from '@/platform/storeVersion';
import { useAppUpdate } from './useAppUpdate';

const device = { isPhysicalDevice: true };
jest.mock('@/platform/device', () => ({
  // A getter, so that the hook reads the present value each time and a test can turn the phone
  // into an emulator after the module has been loaded.
  get isPhysicalDevice() {
    return device.isPhysicalDevice;
  },
}));
jest.mock('@/platform/links');
jest.mock('@/platform/storeVersion');

const store = jest.mocked(checkStoreVersion);
const STORE_URL = 'https://store.test/app';

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  jest.clearAllMocks();
  device.isPhysicalDevice = true;
  jest.mocked(openUrl).mockResolvedValue();
});

test('the installation is counted once, even where nobody hears of it, and then the store is asked', async () => {
  const sent = answerWith(() => {
    // Checked while the count is being sent: at that moment the store must not have been asked
    // yet.
    expect(store).not.toHaveBeenCalled();
    return { status: 500 };
  });
  store.mockResolvedValue({ isNeeded: true, storeUrl: STORE_URL });
  const { result } = renderHook(() => useAppUpdate());
  await waitFor(() => expect(result.current.isNeeded).toBe(true));
  act(() => result.current.handleUpdate());
  expect(openUrl).toHaveBeenCalledWith(STORE_URL);
  expect(result.current.isNeeded).toBe(true);

  // A second opening asks the store again but sends no second count, because the mark was set even
  // though the back end answered 500.
  renderHook(() => useAppUpdate());
  await waitFor(() => expect(store).toHaveBeenCalledTimes(2));
  expect(sent.map(({ method, path, body }) => [method, path, body])).toEqual([
    ['POST', '/v1/analytics/mobile_app_downloads', { app: { android_count: 1 } }],
  ]);
  expect(await plainStore.get('APP_VERSION_TRACKED')).toBe('true');
});

test('no newer app, no answer, or no real phone: nothing is asked of the person', async () => {
  store
    .mockResolvedValueOnce({ isNeeded: false, storeUrl: STORE_URL })
    .mockRejectedValueOnce(new Error('away'));
  const hooks = [renderHook(() => useAppUpdate()), renderHook(() => useAppUpdate())];
  await waitFor(() => expect(store).toHaveBeenCalledTimes(2));
  device.isPhysicalDevice = false;
  hooks.push(renderHook(() => useAppUpdate()));
  // That something does not happen cannot be waited for, so the third hook gets 20 ms in which a
  // wrong call to the store would show.
  await act(async () => new Promise((resolve) => setTimeout(resolve, 20)));
  expect(store).toHaveBeenCalledTimes(2);
  expect(hooks.map(({ result }) => result.current.isNeeded)).toEqual([false, false, false]);
});
