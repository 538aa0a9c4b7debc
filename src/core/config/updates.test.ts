/*
 * Checks readUpdates alone: an updates address is refused without https or without a certificate,
 * and no address at all switches updates off.
 */
import { readUpdates } from '../../../app.settings';

const certificate = 'certs/updates.pem';

test.each([
  [{ UPDATES_URL: 'http://updates.test', UPDATES_CERTIFICATE: certificate }],
  [{ UPDATES_URL: 'https://updates.test' }],
])('the build fails with %j', (env) => {
  // The pattern is anchored, so the message has to begin with the setting's name.
  expect(() => readUpdates(env)).toThrow(/^UPDATES_URL/);
});

test('code comes from nowhere, or signed over https', () => {
  expect(readUpdates({})).toEqual({ enabled: false });
  expect(
    readUpdates({ UPDATES_URL: 'https://updates.test', UPDATES_CERTIFICATE: certificate }),
  ).toMatchObject({
    url: 'https://updates.test',
    codeSigningCertificate: certificate,
  });
});
