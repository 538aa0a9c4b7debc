/*
 * Talks to the server about stores and turns its answers into typed records. Every operation
 * follows one path: `guarded` gets the text for a failure and an async function that sends the
 * request for the given user and passes the answer to a reader. Since the reading happens inside
 * that function, an unusable answer fails the same way as a failed request. Lists, single records
 * and saved records go through different helpers, and money is withdrawn in two calls, a start and
 * a confirmation.
 */
import { forUser, savedIn } from '@/agent/core/data/repository/frame';
import { ifAnyYet } from '@/core/data/ifAny';
import { recordsIn } from '@/core/data/lists';
import * as read from '@/core/data/read';
import { assertCarriedOut } from '@/core/http/carriedOut';
import { path } from '@/core/http/path';
import {
  readInvoice,
  readMember,
  readPayment,
  readPaymentPage,
  readPayout,
  readRefundSummary,
  readStore,
  readWithdrawStart,
  type NewInvoice,
  type StorePaymentRequest,
  type StoreWithdrawConfirmation,
  type StoreWithdrawRequest,
} from './records';
import { settlingIn, StoresFrame } from './StoresFrame';

/** Stores with their payments, payouts, invoices and members. Each operation takes the agents user id first. */
export class AgentStoresRepository extends StoresFrame {
  /**
   * The status is sent as a query parameter even when it is the default 'all', so the filtering is
   * left to the server.
   */
  getStores(userId: string, status = 'all') {
    return this.guarded('Failed to fetch stores', async () =>
      recordsIn(
        await this.client.get('/stores', { ...forUser(userId), params: { status } }),
        readStore,
        'id',
      ),
    );
  }

  getStore(userId: string, storeId: string) {
    return this.guarded('Failed to fetch store', async () =>
      read.answered(await this.client.get(path`/stores/${storeId}`, forUser(userId)), readStore, 'id'),
    );
  }

  /**
   * Fetches one page of payments. `known` is only passed on to `ifAnyYet`, and so has no effect on
   * pages after the first.
   */
  getPayments(
    userId: string,
    storeId: string,
    { limit, offset, status, q }: StorePaymentRequest,
    known?: number,
  ) {
    // An empty status or search text is left out of the query, while an offset of 0 is still sent.
    // With a limit of 20, an offset of 0, status '' and q 'tea', the parameters are limit, offset
    // and q.
    const params = { limit, offset, ...(status && { status }), ...(q && { q }) };
    return this.guarded('Failed to fetch store payments', async () => {
      // Sent once, before the two ways of waiting for it part. On a later page a 404 stays an
      // error. On the first page `ifAnyYet` is given that status to deal with, and if it yields
      // nothing, an empty object goes to the reader.
      const request = this.client.get<{ payments?: unknown }>(path`/stores/${storeId}/payments`, {
        ...forUser(userId),
        params,
      });
      // Only the first page can say that there are none.
      const answer = offset > 0 ? await request : ((await ifAnyYet(known, request, 404)) ?? {});
      const page = read.answered(answer, readPaymentPage);
      // A total above 0 without any `payments` contradicts itself. It is treated as a missing
      // answer, as it would otherwise look like an empty page.
      if (page.total > 0 && !answer.payments) throw read.noAnswer();
      return page;
    });
  }

  getPayment(userId: string, storeId: string, paymentId: string) {
    return this.guarded('Failed to fetch store payment', async () =>
      read.answered(
        await this.client.get(path`/stores/${storeId}/payments/${paymentId}`, forUser(userId)),
        readPayment,
        'id',
      ),
    );
  }

  /**
   * Unlike a payment, the summary is read without naming an 'id', as it describes the refunds of
   * the payment in the path.
   */
  getRefunds(userId: string, storeId: string, paymentId: string) {
    return this.guarded('Failed to fetch refunds', async () =>
      read.answered(
        await this.client.get(path`/stores/${storeId}/payments/${paymentId}/refunds`, forUser(userId)),
        readRefundSummary,
      ),
    );
  }

  /** Starts a withdrawal: the store's owner gets a code by e-mail. */
  startWithdraw(userId: string, storeId: string, body: StoreWithdrawRequest) {
    // The answer is read with both `payoutId` and `transactionRef` named, where `createInvoice`
    // names just 'id'.
    return this.guarded('Failed to start store withdrawal', async () =>
      savedIn(
        await this.client.post(path`/stores/${storeId}/balance/withdraw`, body, forUser(userId)),
        readWithdrawStart,
        'payoutId',
        'transactionRef',
      ),
    );
  }

  /**
   * The second step, after `startWithdraw`. The answer goes through `settlingIn` instead of a
   * record reader, unlike that of the first step.
   */
  confirmWithdraw(userId: string, storeId: string, body: StoreWithdrawConfirmation) {
    return this.guarded('Failed to confirm store withdrawal', async () =>
      settlingIn(
        await this.client.post(path`/stores/${storeId}/balance/withdraw/confirm`, body, forUser(userId)),
      ),
    );
  }

  getPayouts(userId: string, storeId: string) {
    return this.guarded('Failed to fetch store payouts', async () =>
      recordsIn(await this.client.get(path`/stores/${storeId}/payouts`, forUser(userId)), readPayout, 'id'),
    );
  }

  getInvoices(userId: string, storeId: string) {
    return this.guarded('Failed to fetch invoices', async () =>
      recordsIn(await this.client.get(path`/stores/${storeId}/invoices`, forUser(userId)), readInvoice, 'id'),
    );
  }

  createInvoice(userId: string, storeId: string, body: NewInvoice) {
    return this.guarded('Failed to create invoice', async () =>
      savedIn(
        await this.client.post(path`/stores/${storeId}/invoices`, body, forUser(userId)),
        readInvoice,
        'id',
      ),
    );
  }

  /**
   * Sends a DELETE and expects no record back. `assertCarriedOut` looks at the answer, so a
   * response alone isn't taken as success.
   */
  voidInvoice(userId: string, storeId: string, invoiceId: string) {
    return this.guarded('Failed to cancel invoice', async () =>
      assertCarriedOut(
        await this.client.delete(path`/stores/${storeId}/invoices/${invoiceId}`, forUser(userId)),
      ),
    );
  }

  getMembers(userId: string, storeId: string) {
    return this.guarded('Failed to fetch team', async () =>
      recordsIn(await this.client.get(path`/stores/${storeId}/members`, forUser(userId)), readMember, 'id'),
    );
  }
}

/**
 * The one instance made here for callers to share. The user id is an argument of each call, so
 * switching users needs no new instance.
 */
export const agentStoresRepository = new AgentStoresRepository();
