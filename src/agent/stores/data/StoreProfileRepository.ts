/*
 * Reads, creates and changes stores themselves, checks their handles and uploads their logos. The
 * requests run inside `guarded` of `StoresFrame`. Where the record may stand in a second `data`,
 * as after creating, restoring or uploading, `unwrapped` takes it out before it is read.
 * `updateStore` and `deactivate` only check that the change was carried out, so the new state has
 * to come from another read.
 */
import { forUser, savedIn } from '@/agent/core/data/repository/frame';
import { recordsIn } from '@/core/data/lists';
import * as read from '@/core/data/read';
import { assertCarriedOut, carriedOut } from '@/core/http/carriedOut';
import { path } from '@/core/http/path';
import type { LocalFile } from '@/platform/filePicker';
import { appendFile, multipartHeaders } from '@/platform/forms';
import {
  readHandleCheck,
  readRestoredStore,
  readSettlementCurrency,
  readStore,
  type RestoredStore,
} from './records';
import { StoresFrame, unwrapped } from './StoresFrame';

/** The business details of stores, and whether a store is switched on. */
export class StoreProfileRepository extends StoresFrame {
  getStore(userId: string, storeId: string) {
    return this.guarded('Failed to fetch store', async () =>
      read.answered(await this.client.get(path`/stores/${storeId}`, forUser(userId)), readStore, 'id'),
    );
  }

  /**
   * These rows have no id, so `symbol` identifies them.
   */
  settlementCurrencies(userId: string) {
    return this.guarded('Failed to fetch settlement currencies', async () =>
      recordsIn(
        await this.client.get('/stores/settlement-currencies', forUser(userId)),
        readSettlementCurrency,
        'symbol',
        'rows',
      ),
    );
  }

  /** Whether a handle is free; a store with the id `excludeStoreId` may have it already. */
  checkHandle(userId: string, handle: string, excludeStoreId?: string) {
    // Left out when missing or empty, as for a new store. When a store is edited its own id
    // belongs here, or its present handle could come back as taken.
    const params = { handle, ...(excludeStoreId && { excludeStoreId }) };
    // An answer without `available` throws in `readHandleCheck`, so silence is never taken for a
    // free handle.
    return this.guarded('Failed to check store handle', async () =>
      read.answered(
        await this.client.get('/stores/check-username', { ...forUser(userId), params }),
        readHandleCheck,
      ),
    );
  }

  /**
   * `createStoreMaker` wraps this call to handle a lost answer; a bare retry would not find the
   * store already made.
   */
  createStore(userId: string, body: object) {
    return this.guarded('Failed to create store', async () =>
      savedIn(unwrapped(await this.client.post('/stores', body, forUser(userId))), readStore, 'id'),
    );
  }

  updateStore(userId: string, storeId: string, body: object) {
    return this.guarded('Failed to update store', async () =>
      assertCarriedOut(await this.client.patch(path`/stores/${storeId}`, body, forUser(userId))),
    );
  }

  /** Switches a store off; its records stay. */
  deactivate(userId: string, storeId: string) {
    return this.guarded('Failed to deactivate store', async () =>
      assertCarriedOut(await this.client.delete(path`/stores/${storeId}`, forUser(userId))),
    );
  }

  restore(userId: string, storeId: string) {
    return this.guarded('Failed to restore store', async (): Promise<RestoredStore> => {
      const answer = await this.client.post(path`/stores/${storeId}/restore`, undefined, forUser(userId));
      // Checks the whole answer before it is unwrapped, since the last step would turn an
      // unreadable one into `{}`, which looks like success.
      assertCarriedOut(answer);
      const restored = unwrapped(answer);
      // The count of reactivated Pay Buttons is optional, so an answer without a record still
      // counts as restored.
      return read.isRow(restored) ? readRestoredStore(restored) : {};
    });
  }

  /** Uploads a logo, and answers the address of the stored picture. */
  uploadLogo(userId: string, image: LocalFile) {
    return this.guarded('Failed to upload store logo', async () => {
      const form = new FormData();
      // Must finish before the request is sent, or the form could go out without its picture.
      await appendFile(form, 'file', image);
      const headers = { ...forUser(userId).headers, ...multipartHeaders };
      const answer = unwrapped(await carriedOut(this.client.post('/stores/logo-upload', form, { headers })));
      const logoUrl = read.isRow(answer) ? read.text(answer.logoUrl) : undefined;
      // A missing or empty address fails here, so callers can rely on a text that is not empty.
      if (!logoUrl) throw new Error('No logo URL returned');
      return logoUrl;
    });
  }
}

export const storeProfileRepository = new StoreProfileRepository();
