/*
 * Checks what a deposit form does when the person's details arrive only after it has been shown.
 * The details hang on a promise that the test resolves itself, once the wait has run out and the
 * person has begun to fill in the form.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { agentsKeys } from '@/agent/core/data/keys';
import { userStorage } from '@/core/auth/userStorage';
import { queryClient } from '@/core/data/queryClient';
import { userRepository } from '@/core/data/UserRepository';
import { withQueries } from '@/core/testing/withQueries';
import { useDepositForm } from './useDepositForm';

test('details that come late fill what is empty, and take away what was said of it', async () => {
  // Details once read count as static, so an answer left in the cache would not be asked for
  // again.
  queryClient.clear();
  queryClient.setQueryData(agentsKeys.userId(), null);
  jest.useFakeTimers();
  jest.spyOn(userStorage, 'getUser').mockResolvedValue({ id: 7, first_name: 'Ada' } as never);
  let tell = (_details: object) => undefined as void;
  jest.spyOn(userRepository, 'kycStatus').mockReturnValue(new Promise((resolve) => (tell = resolve)));
  const { result } = renderHook(() => useDepositForm((known) => known), withQueries);
  await act(() => jest.advanceTimersByTimeAsync(4900));
  expect(result.current.isPreparing).toBe(true);
  // 4900 ms and 200 ms together pass the 5000 ms wait, so the form opens with the stored name
  // alone.
  await act(() => jest.advanceTimersByTimeAsync(200));
  expect(result.current).toMatchObject({ isPreparing: false, form: { firstName: 'Ada', birthDate: '' } });

  act(() => void result.current.accept({ birthDate: 'Date of birth is required.', phone: 'Too short' }));
  act(() => result.current.set('city', 'Dallas'));
  tell({ id: 1, first_name: 'Adaeze', dob: '1990-05-01', address: '1 Main St', city: 'Nairobi' });
  jest.useRealTimers();
  await waitFor(() => expect(result.current.form.birthDate).toBe('1990-05-01'));
  // The street that came with Nairobi stays out of a form that already says Dallas.
  expect(result.current.form).toMatchObject({ firstName: 'Ada', address: '', city: 'Dallas' });
  expect(result.current.mistakes).toEqual({ phone: 'Too short' });
});
