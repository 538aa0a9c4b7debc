/*
 * Fetches referral figures and lists over HTTP, sends invites, and turns untyped answers into the
 * records of `referralRecords`. Each method runs its request inside `reported` with a text for the
 * failure, and reads the answer in the same callback, so that an unreadable answer fails the same
 * way as a broken request. The repository keeps nothing between calls; the query hooks cache what
 * it returns.
 */
import { possessionsIn } from '@/core/data/lists';
import { answered, isGiven, isRow, noAnswer, number, text, type Amount } from '@/core/data/read';
import { reported } from '@/core/errors/reported';
import type { ApiClient } from '@/core/http/ApiClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { assertCarriedOut } from '@/core/http/carriedOut';
import { logger } from '@/core/logging/logger';
import {
  readCardReferral,
  readEmailInvite,
  readFigure,
  readReferralAmount,
  readStoreReferral,
  type CardReferralPage,
  type EmailInvite,
  type NewInvite,
  type ReferralAmount,
  type StoreReferral,
} from './referralRecords';

/**
 * Listing and creating invites share one path and differ only in the HTTP method.
 */
export const ReferralRoutes = {
  getInvites: '/v1/invites',
  createInvite: '/v1/invites',
  getReferralActivities: '/v1/referrals/activities',
  getReferralsDue: '/v1/referrals/due',
  getRecentReferrals: '/v1/referrals/recent',
  getReferralsEarned: '/v1/referrals/earned',
  getStoreRefActivities: '/v1/store_referrals/activities',
  getStoreRecentRef: '/v1/store_referrals/recent',
  getStoreReferralDue: '/v1/store_referrals/due',
} as const;

/**
 * The amount that a record names. An empty answer or record means that nothing is due; a record of something
 * else does not, and counts as no answer.
 */
const amountIn = (answer: unknown): ReferralAmount => {
  // A null answer becomes an empty record, which passes the check below and ends as a missing
  // amount rather than a failure.
  const record = answer === null ? {} : answered(answer, (row) => row);
  // `{ error: 'No' }` has no `amount` but does hold a value, so it is thrown out, while `{}`
  // passes as nothing due. `{ amount: { cents: 5 } }` gets past this check and fails in
  // `readFigure`, which takes only a number or a string.
  const isOther = !('amount' in record) && Object.values(record).some(isGiven);
  if (isOther) throw noAnswer();
  return { amount: text(readFigure(record.amount)) };
};

/** The invites that the user has sent, and what the two referral programmes have brought. */
export class ReferralRepository {
  readonly routes = ReferralRoutes;

  /**
   * Another client can be passed in; the shared instance at the end takes the default.
   */
  constructor(private readonly client: ApiClient = apiClientV2) {}

  getInvites(): Promise<EmailInvite[]> {
    return reported('Failed to fetch invites', async () => {
      const invites = possessionsIn(await this.client.get(this.routes.getInvites)).map(readEmailInvite);
      logger.debug('Retrieved invites', { count: invites.length });
      return invites;
    });
  }

  async createInvite(invite: NewInvite): Promise<void> {
    // The check stands inside the callback because a refusal can arrive with status 200; without
    // it such an invite would count as sent. The success line below is reached only when both the
    // request and the check have passed.
    await reported('Failed to create invite', async () =>
      assertCarriedOut(await this.client.post(this.routes.createInvite, { invite })),
    );
    logger.info('Invite created successfully');
  }

  /** The total comes with each page; an answer that is a bare list holds all referrals. */
  getReferralActivities(page: number): Promise<CardReferralPage> {
    const run = async () => {
      const answer = await this.client.get(this.routes.getReferralActivities, { params: { page } });
      const referrals = possessionsIn(answer, 'referrals').map(readCardReferral);
      // A record without a readable `total_count` gives 0, whereas a bare list of 7 rows gives 7.
      const total_count = isRow(answer) ? (number(answer.total_count) ?? 0) : referrals.length;
      logger.debug('Retrieved referral activities', { page, count: total_count });
      return { referrals, total_count };
    };
    return reported('Failed to fetch referral activities', run, { page });
  }

  getStoreRefActivities(): Promise<StoreReferral[]> {
    return reported('Failed to fetch store referral activities', async () => {
      const stores = possessionsIn(await this.client.get(this.routes.getStoreRefActivities));
      logger.debug('Retrieved store referral activities', { count: stores.length });
      // The rows are read inside the callback too, so a row that makes the reader throw fails this
      // request under its own text.
      return stores.map(readStoreReferral);
    });
  }

  getStoreRecRef(): Promise<Amount | null> {
    return reported('Failed to fetch recent store referrals', async () => {
      // Null is a valid result here and means that the server has no figure; a failed read rejects
      // instead. The business screen's hook relies on that difference.
      const recent = readFigure(await this.client.get(this.routes.getStoreRecentRef));
      logger.debug('Retrieved recent store referrals');
      return recent;
    });
  }

  getStoreRefDue(): Promise<ReferralAmount> {
    return reported('Failed to fetch store referrals due', async () => {
      const due = amountIn(await this.client.get(this.routes.getStoreReferralDue));
      logger.debug('Retrieved store referrals due');
      return due;
    });
  }

  getReferralsDue(): Promise<ReferralAmount> {
    return reported('Failed to fetch referrals due', async () => {
      const due = amountIn(await this.client.get(this.routes.getReferralsDue));
      logger.debug('Retrieved referrals due');
      return due;
    });
  }

  /** No screen reads the answer yet. */
  getRecentReferrals(): Promise<unknown> {
    return reported('Failed to fetch recent referrals', async () => {
      // TanStack Query treats undefined as a failed read, so an answer without content is turned
      // into null.
      const recent = (await this.client.get(this.routes.getRecentReferrals)) ?? null;
      logger.debug('Retrieved recent referrals');
      return recent;
    });
  }

  getReferralsEarned(): Promise<ReferralAmount[]> {
    return reported('Failed to fetch referrals earned', async () => {
      const earned = possessionsIn(await this.client.get(this.routes.getReferralsEarned));
      logger.debug('Retrieved referrals earned', { data: earned });
      return earned.map(readReferralAmount);
    });
  }
}

/**
 * The hooks use this instance unless they are given another one.
 */
export const referralRepository = new ReferralRepository();
