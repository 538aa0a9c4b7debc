/*
 * Sends the requests of the business stores and turns the answers into typed records. A public
 * method picks a route and passes its request on with the texts and facts to log. Reads go to
 * `run`, lists by way of `list`, while most writes go through `change`, which also checks that the
 * server carried them out. `run` is where they meet: it reports a failure and logs a success. The
 * class keeps no data between calls.
 */
import { possessionsIn } from '@/core/data/lists';
import { answered, type Id, type Row } from '@/core/data/read';
import { reported } from '@/core/errors/reported';
import type { ApiClient } from '@/core/http/ApiClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { assertCarriedOut } from '@/core/http/carriedOut';
import { logger } from '@/core/logging/logger';
import { readCryptoTransfer, type CryptoTransfer } from '@/transfers/data/cryptoTransferRecords';
import {
  readStore,
  readStoreBalances,
  readStoreInvoice,
  readStorePayInfo,
  readStoreRefund,
  readStoreReport,
  readStoreUser,
  type NewStoreInvoice,
  type NewStoreRefund,
  type NewStoreUser,
  type Store,
  type StoreApplication,
  type StoreBalances,
  type StoreInvoice,
  type StoreInvoiceEdit,
  type StorePayInfo,
  type StoreRefund,
  type StoreReportData,
  type StoreReportRange,
  type StoreRoleChange,
  type StoreUser,
} from './storeRecords';
import { StoreRoutes } from './storeRoutes';

type Facts = Record<string, unknown>;

/**
 * What `run` needs for logging one request: `done` and `of` serve a success, `failed` and `about`
 * a failure.
 */
interface Told<Result> {
  done: string;
  failed: string;
  /** Facts for the log line of a success, … */
  of?: (result: Result) => Facts;
  /** … and for that of a failure. */
  about?: Facts;
}

/**
 * The two counts differ when rows were dropped, so `transfers.length` alone doesn't tell how full
 * the server's page was.
 */
export interface StoreTransferPage {
  transfers: CryptoTransfer[];
  /** How many rows the server sent, unreadable ones included. */
  size: number;
}

/** The business stores of legacy mode. */
export class StoreRepository {
  readonly routes = StoreRoutes;

  /**
   * Another client can be passed in; without one, requests go through the shared `apiClientV2`.
   */
  constructor(private readonly client: ApiClient = apiClientV2) {}

  /** Without an `id` in the answer no store was created. */
  createStore(store: StoreApplication): Promise<Store> {
    // Uses `run` directly, since `change` would return the raw answer and the caller needs the
    // store read from it. The check still comes before the reading.
    return this.run(
      async () => {
        const answer = await this.client.post(this.routes.createStore, { store });
        assertCarriedOut(answer);
        return answered(answer, readStore);
      },
      { done: 'Store created successfully', failed: 'Store creation failed', of: (data) => ({ data }) },
    );
  }

  storeList(): Promise<Store[]> {
    return this.run(() => this.list(this.routes.storeList, readStore), {
      done: 'Store list fetched',
      failed: 'Store list fetch failed',
      // Only the number of stores is logged, not the stores.
      of: ({ length }) => ({ length }),
    });
  }

  getStoreDetails(id: Id): Promise<Store> {
    return this.run(
      async () => answered(await this.client.get(this.routes.getStoreDetails(id)), readStore, 'id'),
      {
        done: 'Store details fetched',
        failed: 'Store details fetch failed',
        // `of` ignores the result and logs the id alone; `about` repeats it because a failure has
        // no result to take facts from.
        of: () => ({ id }),
        about: { id },
      },
    );
  }

  /**
   * The form data is the body itself, not wrapped under a key as the invoice and user writes are.
   * The raw answer is returned, so a caller that needs the new settings has to fetch them.
   */
  updateStoreSettings(settings: FormData, id: Id): Promise<unknown> {
    return this.change(
      () =>
        this.client.put(this.routes.updateStoreSettings(id), settings, {
          headers: { 'Content-Type': 'multipart/form-data' },
        }),
      {
        done: 'Store settings updated',
        failed: 'Store settings update failed',
        of: () => ({ id }),
        about: { id },
      },
    );
  }

  storePayInfo(id: Id): Promise<StorePayInfo> {
    return this.run(
      async () => answered(await this.client.get(this.routes.storePayInfo(id)), readStorePayInfo),
      {
        done: 'Store pay info fetched',
        failed: 'Store pay info fetch failed',
        of: () => ({ id }),
        about: { id },
      },
    );
  }

  /**
   * `period` becomes part of the route, and both log lines name it, so that reports of different
   * ranges can be told apart.
   */
  storeReportData(id: Id, period: StoreReportRange): Promise<StoreReportData> {
    return this.run(
      async () => answered(await this.client.get(this.routes.storeReportData(id, period)), readStoreReport),
      {
        done: 'Store report data fetched',
        failed: 'Store report data fetch failed',
        of: () => ({ id, period }),
        about: { id, period },
      },
    );
  }

  storeBalances(id: Id): Promise<StoreBalances> {
    return this.run(
      async () => answered(await this.client.get(this.routes.storeBalances(id)), readStoreBalances),
      {
        done: 'Store balances fetched',
        failed: 'Store balances fetch failed',
        of: () => ({ id }),
        about: { id },
      },
    );
  }

  createStoreInvoice(store_invoice: NewStoreInvoice): Promise<unknown> {
    // The store's id is taken from the body and also builds the path, so the two can't disagree.
    const storeId = store_invoice.id;
    return this.change(() => this.client.post(this.routes.createStoreInvoice(storeId), { store_invoice }), {
      done: 'Store invoice created',
      failed: 'Store invoice creation failed',
      of: () => ({ storeId }),
    });
  }

  storeInvoices(storeId: Id): Promise<StoreInvoice[]> {
    return this.run(() => this.list(this.routes.storeInvoices(storeId), readStoreInvoice), {
      done: 'Store invoices fetched',
      failed: 'Store invoices fetch failed',
      of: ({ length }) => ({ storeId, length }),
      about: { id: storeId },
    });
  }

  updateStoreInvoice(store_invoice: StoreInvoiceEdit): Promise<unknown> {
    // Both ids come from the edit itself, which is sent whole, ids included.
    const { storeId, id: invoiceId } = store_invoice;
    return this.change(
      () => this.client.put(this.routes.updateStoreInvoice(storeId, invoiceId), { store_invoice }),
      {
        done: 'Store invoice updated',
        failed: 'Store invoice update failed',
        of: () => ({ storeId, invoiceId }),
      },
    );
  }

  /** The bytes of the PDF as the server sent them. */
  downloadStoreInvoice(storeId: Id, invoiceId: Id): Promise<unknown> {
    // Goes through `run` because nothing is changed on the server, and the answer is passed on
    // without being read.
    return this.run(
      async () =>
        this.client.get(this.routes.downloadStoreInvoice(storeId, invoiceId), {
          headers: { Accept: 'application/pdf' },
        }),
      {
        done: 'Store invoice downloaded',
        failed: 'Store invoice download failed',
        of: () => ({ storeId, invoiceId }),
        about: { storeId, invoiceId },
      },
    );
  }

  /**
   * The store's id is an argument of its own here, not taken from the body.
   */
  refundStoreInvoice(store_refund: NewStoreRefund, storeId: Id): Promise<unknown> {
    return this.change(() => this.client.post(this.routes.refundStoreInvoice(storeId), { store_refund }), {
      done: 'Store refund created',
      failed: 'Store refund creation failed',
      of: () => ({ storeId }),
      about: { storeId },
    });
  }

  storeRefunds(storeId: Id): Promise<StoreRefund[]> {
    return this.run(() => this.list(this.routes.storeRefunds(storeId), readStoreRefund), {
      done: 'Store refunds fetched',
      failed: 'Store refunds fetch failed',
      of: ({ length }) => ({ storeId, length }),
      about: { storeId },
    });
  }

  activeStoreUsers(storeId: Id): Promise<StoreUser[]> {
    return this.run(() => this.list(this.routes.activeStoreUsers(storeId), readStoreUser), {
      done: 'Store users fetched',
      failed: 'Store users fetch failed',
      of: ({ length }) => ({ storeId, length }),
      about: { storeId },
    });
  }

  createUser(store_user: NewStoreUser): Promise<unknown> {
    const storeId = store_user.store_id;
    return this.change(() => this.client.post(this.routes.createUser(storeId), { store_user }), {
      done: 'Store user created',
      failed: 'Store user creation failed',
      of: () => ({ storeId }),
    });
  }

  updateUserRole(store_user: StoreRoleChange): Promise<unknown> {
    // `id` is the member's id and `storeId` the store's; the route needs them in the order store,
    // user.
    const { storeId, id: userId } = store_user;
    return this.change(() => this.client.patch(this.routes.updateUserRole(storeId, userId), { store_user }), {
      done: 'User role updated',
      failed: 'User role update failed',
      of: () => ({ storeId, userId }),
    });
  }

  deleteStoreUser(storeId: Id, userId: Id): Promise<unknown> {
    return this.change(() => this.client.delete(this.routes.deleteStoreUser(storeId, userId)), {
      done: 'Store user deleted',
      failed: 'Store user deletion failed',
      of: () => ({ storeId, userId }),
      about: { storeId, userId },
    });
  }

  /**
   * For callers that don't need the page's size. It relies on `storeTransferPage` for the request
   * and the logging, so each call is logged once.
   */
  async storeCryptoTransfers(storeId: Id, page: number): Promise<CryptoTransfer[]> {
    return (await this.storeTransferPage(storeId, page)).transfers;
  }

  storeTransferPage(storeId: Id, page: number): Promise<StoreTransferPage> {
    return this.run(
      async () => {
        const rows = await this.client.get(this.routes.storeCryptoTransfers(storeId), { params: { page } });
        const transfers = possessionsIn(rows).map(readCryptoTransfer);
        // Counted on the raw rows, before `possessionsIn` has its effect. If 25 rows came and 23
        // of them were kept, `size` is 25 and `transfers` holds 23.
        return { transfers, size: Object(rows).length };
      },
      {
        done: 'Store crypto transfers fetched',
        failed: 'Store crypto transfers fetch failed',
        of: ({ transfers: { length } }) => ({ storeId, page, length }),
        about: { id: storeId, page },
      },
    );
  }

  /**
   * `payment` is sent as the body just as it is, so the caller has to supply the shape the server
   * expects.
   */
  createPayment(storeId: Id, payment: object): Promise<unknown> {
    return this.change(() => this.client.post(this.routes.createPayment(storeId), payment), {
      done: 'Payment created',
      failed: 'Payment creation failed',
      of: () => ({ storeId }),
      about: { storeId },
    });
  }

  /**
   * Fetches a list and reads it row by row. `map` also hands `read` the index and the array, so a
   * reader with an optional second parameter would receive the index there.
   */
  private async list<Item>(route: string, read: (row: Row) => Item): Promise<Item[]> {
    return possessionsIn(await this.client.get(route)).map(read);
  }

  /**
   * For writes. The check runs inside `run`, so an answer that `assertCarriedOut` rejects by
   * throwing is reported with the `failed` text and never logged as done.
   */
  private change(send: () => Promise<unknown>, told: Told<unknown>): Promise<unknown> {
    return this.run(async () => {
      const answer = await send();
      assertCarriedOut(answer);
      return answer;
    }, told);
  }

  /**
   * The common path of the requests. The async arrow around `request()` turns an error thrown
   * while the route is being built into a rejection, so `reported` receives it in the same way as
   * a failed request.
   */
  private async run<Result>(
    request: () => Promise<Result>,
    { done, failed, of, about }: Told<Result>,
  ): Promise<Result> {
    // The path is built inside the call: an id that makes no path fails like any other request.
    const result = await reported(failed, async () => request(), about);
    // Reached only after success. It stands outside `reported`, so an `of` that throws would
    // reject the call although the server has already acted; keep these functions simple.
    logger.debug(done, of?.(result));
    return result;
  }
}

/**
 * The instance shared by importers; the class is exported as well, for use with another client.
 */
export default new StoreRepository();
