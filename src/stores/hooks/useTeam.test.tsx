/*
 * Runs the team hook against a simulated back end whose answers can be held open, to let changes
 * to different members overlap. A held request waits on a promise whose resolver is kept in a
 * local variable, and calling that variable lets the answer go. The alert module is mocked, so the
 * tests press its buttons and read its messages from the recorded calls.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import { answerWith } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { showAlert } from '@/platform/alerts';
import { useTeam } from './useTeam';

jest.mock('@/platform/alerts');
jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

afterEach(() => queryClient.clear());

test('a role is changed while somebody is removed, and both are done although no answer comes', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  let team = [
    { id: 1, user_name: 'Esi', role: 'Staff' },
    { id: 2, user_name: 'Kofi', role: 'Staff' },
  ];
  let endRemoval = () => {};
  // Both changes take effect in `team` but are answered with a failure, so only reading the
  // members again can show that they were made.
  const sent = answerWith(async ({ method }) => {
    if (method === 'GET') return { body: team };
    if (method === 'PATCH') {
      team = team.map((member) => ({ ...member, role: 'Manager' }));
      return { lost: 'network' };
    }
    // Keeps the removal open until endRemoval is called, which leaves time to change the other
    // member's role.
    await new Promise<void>((resolve) => (endRemoval = resolve));
    team = team.slice(1);
    return { status: 500 };
  });
  const onUpdated = jest.fn();
  const { result } = renderHook(
    () => useTeam({ store: { id: 7 }, onAdded: jest.fn(), onUpdated }),
    withQueries,
  );
  await waitFor(() => expect(result.current.members).toHaveLength(2));

  act(() => result.current.handleRemoveUser(result.current.members[0]!));
  // Presses the second button of the confirmation, 'Remove'; the request does not start before
  // that.
  await act(async () => jest.mocked(showAlert).mock.lastCall![2]![1]!.onPress!());
  await waitFor(() => expect(result.current.changeOf({ id: 1 })).toBe('Remove'));
  act(() => result.current.edit(result.current.members[1]!));
  act(() => result.current.chooseRole('Manager'));
  await act(async () => result.current.handleUpdateUser());
  await waitFor(() => expect(onUpdated).toHaveBeenCalled());
  expect(sent.map(({ method }) => method)).toEqual(expect.arrayContaining(['DELETE', 'PATCH']));

  await act(async () => endRemoval());
  await waitFor(() => expect(result.current.members.map(({ id }) => id)).toEqual([2]));
  await waitFor(() => expect(result.current.changeOf({ id: 1 })).toBeUndefined());
  // No 'Error' is among the titles, although the removal was answered with 500. A successful
  // removal shows no alert of its own, so 'Success' belongs to the role.
  expect(jest.mocked(showAlert).mock.calls.map(([title]) => title)).toEqual([
    'Remove Team Member',
    'Success',
  ]);
});

test('while one role is still being changed another one can be, and the late answer names the member', async () => {
  const team = [
    { id: 1, user_name: 'Esi', role: 'Staff' },
    { id: 2, user_name: 'Kofi', role: 'Staff' },
  ];
  let endFirst = () => {};
  const sent = answerWith(async ({ method, path }) => {
    if (method === 'GET') return { body: team };
    // Only the change of member 1 hangs; that of member 2 is answered at once.
    if (path.endsWith('/1')) await new Promise<void>((resolve) => (endFirst = resolve));
    return { body: {} };
  });
  const { result } = renderHook(
    () => useTeam({ store: { id: 7 }, onAdded: jest.fn(), onUpdated: jest.fn() }),
    withQueries,
  );
  await waitFor(() => expect(result.current.members).toHaveLength(2));
  for (const member of team) {
    act(() => result.current.edit(member));
    // On the second pass member 1 is still being changed, yet the sheet for member 2 must not
    // appear busy.
    expect(result.current.isUpdating).toBe(false);
    act(() => result.current.chooseRole('Manager'));
    // Both presses use the same rendered hook, before any state could disable the button. Two
    // members pressed twice must still give two PATCH requests, not four.
    await act(async () => {
      result.current.handleUpdateUser();
      result.current.handleUpdateUser();
    });
    act(() => result.current.endEdit());
  }
  expect(sent.filter(({ method }) => method === 'PATCH')).toHaveLength(2);
  expect(result.current.changeOf({ id: 1 })).toBe('Edit');
  await act(async () => endFirst());
  await waitFor(() => expect(result.current.changeOf({ id: 1 })).toBeUndefined());
  // The sheet for Esi was closed before the answer came, so the message has to say whom it is
  // about.
  expect(jest.mocked(showAlert).mock.lastCall![1]).toBe('Esi: Team member role updated successfully');
});
