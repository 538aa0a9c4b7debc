import { randomUUID } from 'node:crypto';
import type { ApprovalRequest, ApprovalStatus } from '@/agent/profile/data/approvals';
import { mainWalletOf, round6, shareOut, spendable, transfer } from './ledger';
import { personByName } from './people';
import { shareOfPerson, type Person } from './person';
import { daysAgo, hoursAgo } from './times';
import { tokenBySymbol } from './tokens';
import { withdraw } from './withdrawals';

const DAY_MS = 24 * 60 * 60 * 1000;
/** The time after which an agent pays, once its owner has approved. */
const PAYS_AFTER_MS = 3000;

const inTime = (ms: number) => new Date(Date.now() + ms).toISOString();

/** The payments that a person's agents ask for. A person can be made with `approvals`, each with any fields. */
const approvalsOf = shareOfPerson<ApprovalRequest[]>((_person, given) =>
  ((given.approvals as Partial<ApprovalRequest>[] | undefined) ?? []).map((fields) => ({
    id: randomUUID(),
    status: 'pending',
    amount: '25',
    tokenSymbol: 'USDq',
    recipientEmail: 'shop@example.com',
    transactionType: 'payment',
    createdAt: inTime(0),
    expiresAt: inTime(DAY_MS),
    ...fields,
  })),
);

/** The requests as they stand now: those that were not answered in time have expired. */
export const currentApprovals = (person: Person): ApprovalRequest[] => {
  const requests = approvalsOf(person);
  for (const request of requests) {
    const isOver = Date.parse(request.expiresAt ?? '') <= Date.now();
    if (request.status === 'pending' && isOver) request.status = 'expired';
  }
  return requests;
};

export const findApproval = (person: Person, id: string) =>
  currentApprovals(person).find((request) => request.id === id);

/** Makes the agent's payment, if there is enough money for it. */
const pay = (person: Person, request: ApprovalRequest): ApprovalStatus => {
  const from = mainWalletOf(person);
  const receiver = personByName(request.recipientEmail ?? '');
  const tokenId = tokenBySymbol(request.tokenSymbol ?? '')?.tokenId;
  const total = Number(request.amount);
  if (!from || !tokenId || round6(total) > round6(spendable(from, tokenId))) return 'failed';
  const to = receiver && mainWalletOf(receiver);
  const payment = { from, tokenId, ...shareOut(total), memo: request.reason ?? 'Agent payment' };
  if (to) transfer({ ...payment, to });
  else withdraw({ ...payment, account: request.recipient ?? '0.0.900' });
  return 'executed';
};

export const approve = (person: Person, request: ApprovalRequest) => {
  request.status = 'approved';
  setTimeout(() => {
    if (request.status === 'approved') request.status = pay(person, request);
  }, PAYS_AFTER_MS).unref();
};

/** Requests for the people whom everybody finds at the start. */
export const sampleApprovals = (): Partial<ApprovalRequest>[] => [
  {
    amount: '48.9',
    recipientEmail: 'orders@harbour-books.example',
    heldReason: 'not_trusted',
    reason: 'Held: first order at this shop',
  },
  {
    amount: '60',
    tokenSymbol: 'USDC',
    transactionType: 'transfer',
    recipientEmail: 'kofi@example.com',
    heldReason: 'over_daily_cap',
    createdAt: hoursAgo(2),
  },
  {
    status: 'executed',
    amount: '12.5',
    recipientEmail: 'tickets@city-trams.example',
    reason: 'Ticket for the month',
    createdAt: daysAgo(3),
    expiresAt: daysAgo(2),
  },
  {
    status: 'expired',
    amount: '80',
    recipientEmail: '',
    recipient: '0.0.4815162',
    transactionType: 'withdrawal',
    createdAt: daysAgo(9),
    expiresAt: daysAgo(8),
  },
];
