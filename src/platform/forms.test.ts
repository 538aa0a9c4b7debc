/*
 * Puts one file into a form and reads it back both ways: through Expo's conversion for `fetch`,
 * and through the parts that React Native hands to its native side.
 */
import { convertFormDataAsync } from 'expo/src/winter/fetch/convertFormData';
import { appendFile } from './forms';

// An ordinary function, since an arrow function cannot be called with `new`.
jest.mock('expo-file-system', () => ({
  File: function (this: object, uri: string) {
    Object.assign(this, { bytes: async () => Buffer.from(`bytes of ${uri}`) });
  },
}));

/**
 * Node's own form data has no `getParts`, so the phone's class is used, with Expo's patch on it.
 */
const PhoneFormData = jest.requireActual('react-native/Libraries/Network/FormData').default;
jest.requireActual('expo/src/winter/FormData').installFormDataPatch(PhoneFormData);

test('a picked file goes out through fetch and through XMLHttpRequest', async () => {
  const form = new PhoneFormData();
  await appendFile(form, 'file', { uri: 'file:///a.png', name: 'a.png', contentType: 'image/png' });

  // The second argument is the boundary, seen below as `--edge`.
  const { body } = await convertFormDataAsync(form, 'edge');
  expect(new TextDecoder().decode(body).split('\r\n')).toEqual([
    '--edge',
    'content-disposition: form-data; name="file"; filename="a.png"',
    'content-type: image/png',
    '',
    'bytes of file:///a.png',
    '--edge--',
    '',
  ]);
  // The native side refuses a form whose parts hold anything but texts.
  expect(form.getParts()).toEqual([
    { uri: 'file:///a.png', name: 'a.png', type: 'image/png', fieldName: 'file', headers: expect.anything() },
  ]);
});
