import { queryOptions, skipToken } from '@tanstack/react-query';
import { queryClient, readAgain } from '@/core/data/queryClient';
import { type ApprovalRequest, approvalsApi, type ApprovalStatus } from './approvals';

type UserId = string | null | undefined;

export const approvalKeys = {
  list: (uid: UserId) => ['agents', 'approvals', uid ?? '__anon__'] as const,
  one: (id: string) => ['agents', 'approval', id] as const,
};

export const approvalQueries = {
  list: (uid: UserId) =>
    queryOptions({
      queryKey: approvalKeys.list(uid),
      queryFn: uid ? () => approvalsApi.list(uid) : skipToken,
    }),
  one: (id: string, uid: UserId) =>
    queryOptions({
      queryKey: approvalKeys.one(id),
      queryFn: uid ? () => approvalsApi.get(id, uid) : skipToken,
      retry: false,
    }),
};

/** Reads a request as it stands now, also for the screens that show it; a failure leaves them as they are. */
export const readApproval = async (id: string, uid: string): Promise<ApprovalRequest> => {
  const request = await approvalsApi.get(id, uid);
  queryClient.setQueryData(approvalKeys.one(id), request);
  return request;
};

export const refreshApproval = (id: string, uid: UserId) => {
  readAgain(approvalKeys.one(id));
  if (uid) readAgain(approvalKeys.list(uid));
};

/** Shows the owner's answer to a request at once, while the requests are read again. */
export const noteAnswer = (id: string, uid: string, status: ApprovalStatus) => {
  const answered = (request: ApprovalRequest) => (request.id === id ? { ...request, status } : request);
  queryClient.setQueryData<ApprovalRequest>(approvalKeys.one(id), (request) => request && answered(request));
  queryClient.setQueryData<ApprovalRequest[]>(approvalKeys.list(uid), (requests) => requests?.map(answered));
};
