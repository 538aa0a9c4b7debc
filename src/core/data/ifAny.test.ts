/*
 * Sends prepared answers through the real client and ifAny, and sorts them into three outcomes:
 * nothing there, an answer handed on, and a failure.
 */
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { ifAny } from './ifAny';

const read = (answer: Answer, ...statuses: number[]) => {
  answerWith(() => answer);
  return ifAny(apiClientV2.get('/anything'), ...statuses);
};

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
});

test.each<[string, Answer]>([
  ['a 404', { status: 404, body: { error: 'Not found' } }],
  ['a 422', { status: 422 }],
  ['a 204', { status: 204, body: '' }],
  ['null', { body: null }],
  ['null in an envelope', { body: { message: 'No record', data: null } }],
  ['an empty record', { body: {} }],
])('%s says that there is none', async (_name, answer) => {
  // The envelope around null counts as well, since the client has unwrapped it before ifAny looks.
  expect(await read(answer, 404, 422)).toBeUndefined();
});

test.each<[string, Answer]>([
  ['a refusal beside an empty record', { body: { success: false, data: null } }],
  ['a page', { body: '<html></html>' }],
  ['a list', { body: [] }],
  ['a zero', { body: 0 }],
])('%s is for the caller to read', async (_name, answer) => {
  // The refusal arrives whole, so its success: false is still there for the caller to see.
  expect(await read(answer, 404)).toEqual(answer.body);
});

test.each<[string, Answer]>([
  ['a status that was not named', { status: 422, body: {} }],
  ['the page of a proxy that finds no server', { status: 404, body: '<html></html>' }],
  ['a server in trouble', { status: 503 }],
])('%s is a failure', async (_name, answer) => {
  // 422 means absence only where it is named, and here 404 alone is. The proxy's page fails
  // although its 404 is named.
  await expect(read(answer, 404)).rejects.toMatchObject({ response: { status: answer.status } });
});
