/*
 * Sends the requests about a single store's refunds, Pay Buttons, members, setup and sales, and
 * turns the answers into the records of `records.ts`. Except for the CSV download, the methods run
 * inside `guarded` of `StoresFrame`, which gives a failure the back end's own message if it sent
 * one. Answers with data go through a reader, while `assertCarriedOut` checks changes that give no
 * record back. A refund takes two calls in order: `startRefund` yields the `refundId` that
 * `confirmRefund` must send along with the code. The class keeps no state of its own between
 * calls.
 */
import { forUser, savedIn } from '@/agent/core/data/repository/frame';
import { ifAnyYet } from '@/core/data/ifAny';
import { itemsIn, recordsIn } from '@/core/data/lists';
import * as read from '@/core/data/read';
import { assertCarriedOut } from '@/core/http/carriedOut';
import { path } from '@/core/http/path';
import { downloadForStore } from './download';
import {
  readIntegration,
  readRefundQuote,
  readRefundStart,
  readRefundSummary,
  readSales,
  type NewMember,
  type RefundConfirmation,
  type RefundQuoteRequest,
  type RefundStartRequest,
} from './records';
import { settlingIn, StoresFrame } from './StoresFrame';

/** Refunds, Pay Buttons, the team, the setup and the sales of a store. */
export class StoreOpsRepository extends StoresFrame {
  getRefundSummary(userId: string, storeId: string, paymentId: string) {
    return this.guarded('Failed to fetch refunds', async () =>
      read.answered(
        await this.client.get(path`/stores/${storeId}/payments/${paymentId}/refunds`, forUser(userId)),
        readRefundSummary,
      ),
    );
  }

  /**
   * Moves no money. A quote may be asked for by `amountReceive`, but `startRefund` takes just
   * `amount` or `amountUsd`, so a caller who quoted by what the payer gets must start the refund
   * with one of those two.
   */
  quoteRefund(userId: string, storeId: string, paymentId: string, body: RefundQuoteRequest) {
    return this.guarded('Failed to quote refund', async () =>
      read.answered(
        await this.client.post(
          path`/stores/${storeId}/payments/${paymentId}/refund/quote`,
          body,
          forUser(userId),
        ),
        readRefundQuote,
      ),
    );
  }

  /** Starts a refund: the store's owner gets a code by e-mail. */
  startRefund(userId: string, storeId: string, paymentId: string, body: RefundStartRequest) {
    // `refundId` is a required text in `readRefundStart`, because without it the e-mailed code
    // could not be confirmed.
    return this.guarded('Failed to start refund', async () =>
      savedIn(
        await this.client.post(path`/stores/${storeId}/payments/${paymentId}/refund`, body, forUser(userId)),
        readRefundStart,
        'refundId',
      ),
    );
  }

  /**
   * A return does not prove that the money has arrived: the result is 'done' or 'pending', and a
   * caller has to tell them apart.
   */
  confirmRefund(userId: string, storeId: string, paymentId: string, body: RefundConfirmation) {
    return this.guarded('Failed to confirm refund', async () =>
      settlingIn(
        await this.client.post(
          path`/stores/${storeId}/payments/${paymentId}/refund/confirm`,
          body,
          forUser(userId),
        ),
      ),
    );
  }

  /**
   * `useSetupCounts` takes the length of this list for the setup checklist, so leaving out rows
   * here, such as those switched off, would also change that count.
   */
  getIntegrations(userId: string, storeId: string) {
    return this.guarded('Failed to fetch integrations', async () =>
      recordsIn(
        await this.client.get(path`/stores/${storeId}/integrations`, forUser(userId)),
        readIntegration,
        'id',
        'rows',
        'integrations',
      ),
    );
  }

  createIntegration(userId: string, storeId: string, body: object) {
    return this.guarded('Failed to create Pay Button', async () =>
      savedIn(
        await this.client.post(path`/stores/${storeId}/integrations`, body, forUser(userId)),
        readIntegration,
        'id',
      ),
    );
  }

  /**
   * The path already names the record, so unlike `createIntegration` this passes no id key to
   * `savedIn`.
   */
  updateIntegration(userId: string, storeId: string, integrationId: string, body: object) {
    return this.guarded('Failed to update Pay Button', async () =>
      savedIn(
        await this.client.patch(
          path`/stores/${storeId}/integrations/${integrationId}`,
          body,
          forUser(userId),
        ),
        readIntegration,
      ),
    );
  }

  /** Deletes a Pay Button or the link to a web shop for good; to switch it off is a change of its status. */
  deleteIntegration(userId: string, storeId: string, integrationId: string) {
    // The spread keeps the user's request options beside `params`; `hard` is what asks for removal
    // for good.
    return this.guarded('Failed to remove Pay Button', async () =>
      assertCarriedOut(
        await this.client.delete(path`/stores/${storeId}/integrations/${integrationId}`, {
          ...forUser(userId),
          params: { hard: true },
        }),
      ),
    );
  }

  addMember(userId: string, storeId: string, body: NewMember) {
    return this.guarded('Failed to add member', async () =>
      assertCarriedOut(await this.client.post(path`/stores/${storeId}/members`, body, forUser(userId))),
    );
  }

  /**
   * The type allows 'staff' and 'manager' but not 'owner', so ownership cannot be handed over
   * through this method.
   */
  updateMemberRole(userId: string, storeId: string, memberId: string, role: NewMember['role']) {
    return this.guarded('Failed to change role', async () =>
      assertCarriedOut(
        await this.client.patch(path`/stores/${storeId}/members/${memberId}`, { role }, forUser(userId)),
      ),
    );
  }

  removeMember(userId: string, storeId: string, memberId: string) {
    return this.guarded('Failed to remove member', async () =>
      assertCarriedOut(
        await this.client.delete(path`/stores/${storeId}/members/${memberId}`, forUser(userId)),
      ),
    );
  }

  /** Saves the whole list of skipped steps. */
  setOnboardingSkipped(userId: string, storeId: string, onboardingSkipped: string[]) {
    // To skip "b" when "a" is skipped already, pass ["a", "b"]; ["b"] alone would bring "a" back.
    // The patch holds just this field of the store.
    return this.guarded('Failed to update setup checklist', async () =>
      assertCarriedOut(
        await this.client.patch(path`/stores/${storeId}`, { onboardingSkipped }, forUser(userId)),
      ),
    );
  }

  /**
   * Counts the entries of the list in the answer and does not read them as invoices.
   */
  getInvoiceCount(userId: string, storeId: string) {
    return this.guarded(
      'Failed to fetch invoices',
      async () =>
        itemsIn(await this.client.get(path`/stores/${storeId}/invoices`, forUser(userId)), 'invoices', 'rows')
          .length,
    );
  }

  /**
   * `known` is a count of sales that the caller has seen before. `useStoreSales` passes it only
   * when there is no `range`.
   */
  getSales(userId: string, storeId: string, range?: string, known?: number) {
    return this.guarded('Failed to fetch sales', async () => {
      // Not awaited here, so that `ifAnyYet` gets the running request and can deal with its 404
      // itself.
      const request = this.client.get(path`/stores/${storeId}/sales`, {
        ...forUser(userId),
        ...(range && { params: { range } }),
      });
      // Where there is nothing yet, `{}` is read instead: `totalCount` and `settledCount` become 0
      // and the amounts `{}`, so a screen gets a whole record to show.
      return read.answered((await ifAnyYet(known, request, 404)) ?? {}, readSales);
    });
  }

  /**
   * Downloads the payments of a range as a table, with times in the device's time zone. Answers the address of
   * the file.
   */
  downloadSalesCsv(
    userId: string,
    storeId: string,
    range: string | undefined,
    tz: string | undefined,
    fileName: string,
  ) {
    // Empty values are left out. A range "7d" with tz "Europe/Paris" gives
    // "range=7d&tz=Europe%2FParis"; with neither, the text is empty and no "?" is added.
    const query = new URLSearchParams({ ...(range && { range }), ...(tz && { tz }) }).toString();
    // Runs without `guarded`, as `downloadForStore` throws its own messages: `refusal`, or a
    // request to sign in when there are no tokens.
    return downloadForStore({
      userId,
      path: path`/stores/${storeId}/reports/export.csv` + (query && `?${query}`),
      fileName,
      contentType: 'text/csv',
      refusal: "Couldn't download the report. Try again.",
    });
  }
}

export const storeOpsRepository = new StoreOpsRepository();
