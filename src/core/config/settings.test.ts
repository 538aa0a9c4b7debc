/*
 * Runs the build's own settings readers on small made-up environments: readSettings has to refuse
 * values of the wrong form and leave good ones as they are, readUpdates has to couple an updates
 * address with a certificate.
 */
import { readSettings, readUpdates } from '../../../app.settings';

test.each([
  ['API_URL', 'http://api.test'],
  ['API_URL', 'api.test'],
  ['AGENTS_WEB_URL', 'http://localhost.test'],
  ['P2P_CHAT_SOCKET_URL', 'ws://chat.test/cable'],
  ['P2P_CHAT_SOCKET_URL', 'https://chat.test/cable'],
  ['IS_PRODUCTION', 'False'],
  ['AGENTS_ENABLE_CASH', '0'],
  ['TOVIK_ENABLED', 'yes'],
  ['AGENTS_CHAIN_ID', 'testnet'],
])('the build fails with %s=%s', (key, value) => {
  // A text given to toThrow need only occur in the message, so each case proves that the offending
  // key is named.
  expect(() => readSettings(undefined, { [key]: value })).toThrow(`${key} has to b`);
});

test.each([
  { API_URL: 'https://api.test/api', P2P_CHAT_SOCKET_URL: 'wss://chat.test/cable', AGENTS_CHAIN_ID: '296' },
  { IS_PRODUCTION: 'true', MASTER_WALLET_ID: '0.0.7', CARD_KEY_PATH: '/v1/key' },
  // Those of the sandbox.
  { API_URL: 'http://127.0.0.1:4600/api', AGENTS_API_URL: 'http://localhost:4600/agents/api/upstream' },
  { P2P_CHAT_SOCKET_URL: 'ws://127.0.0.1:4600/cable', TOVIK_ENABLED: 'true', IS_PRODUCTION: 'false' },
])('it takes %j', (env) => {
  // Equality with the input shows that values stay texts, '296' included, and that no other
  // setting gets a value.
  expect(readSettings(undefined, env)).toEqual(env);
});

const certificate = 'certs/updates.pem';

test.each([
  [{ UPDATES_URL: 'http://updates.test', UPDATES_CERTIFICATE: certificate }],
  [{ UPDATES_URL: 'https://updates.test' }],
])('the build fails with %j', (env) => {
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
