/*
 * Drives the virtual card repository against a faked back end and checks what it returns, throws
 * and logs. An answer set with answerWith serves the calls that follow it, so each expectation has
 * to come after its own answer. Every test starts with logged(), which silences the console and
 * records it until the mocks are restored.
 */
import { answerWith } from '@/core/testing/backEnd';
import { virtualCardRepository } from './VirtualCardRepository';
import { VirtualCardValidationError } from './VirtualCardValidationError';

/**
 * The function it returns turns the lines into text only when called, so it covers all that was
 * logged up to that moment.
 */
const logged = () => {
  const lines: unknown[][] = [];
  for (const method of ['log', 'warn', 'error'] as const) {
    jest.spyOn(console, method).mockImplementation((...line) => void lines.push(line));
  }
  return () => JSON.stringify(lines);
};

afterEach(() => jest.restoreAllMocks());

test('the first virtual application counts; a failed read is none only for who wants it so', async () => {
  logged();
  const rows = [
    { id: 1, card_type: 'plastic' },
    { id: 2, card_type: 'virtual' },
    { id: 3, card_type: 'virtual' },
  ];
  // Row 1 is skipped for its type, and of the two virtual rows the earlier wins, hence id 2.
  answerWith(() => ({ body: { data: rows } }));
  expect(await virtualCardRepository.getVirtualCardRequest()).toMatchObject({ id: 2 });
  answerWith(() => ({ body: [] }));
  expect(await virtualCardRepository.checkIfVirtualCardIsAppliedFor()).toBe(false);
  // The same failure gives null from one method and a rejection from the other, so a caller who
  // must tell "none" from "unknown" needs findVirtualCardRequest.
  answerWith(() => ({ status: 500 }));
  expect(await virtualCardRepository.getVirtualCardRequest()).toBeNull();
  await expect(virtualCardRepository.findVirtualCardRequest()).rejects.toMatchObject({ status: 500 });
});

test('failures keep their answer, and the log nothing of it', async () => {
  const log = logged();
  // The word stands in the refusal here and in the token of the link below, so one pattern, blind
  // to case, finds a leak of either.
  const sent = answerWith(() => ({ status: 422, body: { errors: { city: 'Atlantis is no city' } } }));
  await expect(virtualCardRepository.createRainAccount(new FormData())).rejects.toThrow(
    VirtualCardValidationError,
  );
  await expect(
    virtualCardRepository.finalizeCardApplication('https://check.test//done?token=atlantis#end'),
  ).rejects.toMatchObject({ response: { status: 422 } });
  // Of the link only path and query are sent: the host, the doubled slash and the fragment are
  // gone.
  expect(sent.map(({ path }) => path)).toEqual([
    '/v1/cards/users/create_rain_account',
    '/done?token=atlantis',
  ]);
  expect(log()).toContain('Failed to finalize card application');
  expect(log()).not.toMatch(/atlantis/i);
});

test('a lookup of states that fails or hangs is none, and says why', async () => {
  const log = logged();
  // The fake clock has to be in place before the lookup starts, or its time limit would run on the
  // real one.
  jest.useFakeTimers();
  const asked = jest.spyOn(globalThis, 'fetch');
  asked.mockResolvedValueOnce({ ok: false, status: 404 } as Response);
  expect(await virtualCardRepository.getCountryStates('Kenya')).toEqual([]);
  expect(log()).toContain('"status":404');
  asked.mockImplementationOnce(
    (_url, options) =>
      new Promise((_resolve, reject) => {
        // This request settles only when its signal is aborted, so the test ends only if the
        // repository gives up within the 30 seconds.
        options?.signal?.addEventListener('abort', () => reject(new Error('Aborted')));
      }),
  );
  const states = virtualCardRepository.getCountryStates('Kenya');
  await jest.advanceTimersByTimeAsync(30_000);
  expect(await states).toEqual([]);
  jest.useRealTimers();
});

test('a page is no answer to an application or an order for a card', async () => {
  logged();
  answerWith(() => ({ body: '<html>Sign in to the network</html>' }));
  const unreadable = { code: 'UNREADABLE_ANSWER' };
  await expect(virtualCardRepository.createRainAccount(new FormData())).rejects.toMatchObject(unreadable);
  await expect(virtualCardRepository.createRainCard(7)).rejects.toMatchObject(unreadable);
});
