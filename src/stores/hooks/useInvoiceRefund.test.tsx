import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { showAlert } from '@/platform/alerts';
import { useOpenRefund } from '../data/openRefund';
import { useInvoiceRefund } from './useInvoiceRefund';

const mockGoBack = jest.fn();
jest.mock('@/core/navigation/hooks', () => ({ useAppNavigation: () => ({ goBack: mockGoBack }) }));
jest.mock('@/platform/alerts');
jest.mock('@/core/flow/lateArrival', () => ({ readUntilArrived: (read: () => void) => read() }));

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation();
  jest.clearAllMocks();
});
afterEach(() => queryClient.clear());

test.each<[Answer, string, { leaves: boolean; isOpen: boolean }]>([
  [{ body: { message: 'Saved' } }, 'Success', { leaves: true, isOpen: false }],
  [{ body: { data: { id: 3, status: 'Rejected' } } }, 'Oops!', { leaves: false, isOpen: false }],
  [{ body: { success: false, message: 'No' } }, 'Oops!', { leaves: false, isOpen: false }],
  [{ body: { data: { id: 3, status: 'pending' } } }, 'Processing', { leaves: true, isOpen: true }],
  [{ lost: 'network' }, 'Processing', { leaves: true, isOpen: true }],
])('a refund answered with %j is told as "%s"', async (answer, title, { leaves, isOpen }) => {
  answerWith(() => answer);
  const { result } = renderHook(
    () => ({ ...useInvoiceRefund(7, { id: 41 }), openSince: useOpenRefund(41) }),
    withQueries,
  );
  await act(() => result.current.refund({ amount: '5', description: 'Torn' }));
  expect(jest.mocked(showAlert).mock.calls.map(([told]) => told)).toEqual([title]);
  expect(mockGoBack).toHaveBeenCalledTimes(leaves ? 1 : 0);
  await waitFor(() => expect(result.current.openSince !== undefined).toBe(isOpen));
});
