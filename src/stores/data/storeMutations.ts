/*
 * Makes the changes to stores and keeps the query cache in step with them. Added stores, invoices,
 * refunds and members go through addOnce, which is told the list to look in and what marks the
 * record. Edits and removals go through sendOnce with a `find` that reads whether the change is
 * already there, while a payment goes straight to the repository. The entries of storeMutations
 * wrap these functions with callbacks that patch the cache, log failures and name the keys to read
 * again.
 */
import { mutationOptions } from '@tanstack/react-query';
import { hasTexts } from '@/core/data/hasTexts';
import { queryClient, readAgain, readNow } from '@/core/data/queryClient';
import type { Amount, Id } from '@/core/data/read';
import { statusOf } from '@/core/errors/failureFacts';
import { addOnce, readList, type List } from '@/core/flow/addOnce';
import { readUntilArrived } from '@/core/flow/lateArrival';
import { readAfter } from '@/core/flow/readAfter';
import { sendOnce, type Order } from '@/core/flow/sendOnce';
import { ACCEPTED } from '@/core/flow/settling';
import { logFailure } from '@/core/logging/logger';
import { editFormOf } from '../rules/invoices/editInvoice';
import { refundOutcome } from '../rules/invoices/refund';
import { storeQueries, storeQueryKeys } from './storeQueries';
import type {
  Store,
  NewStoreInvoice,
  NewStoreRefund,
  NewStoreUser,
  StoreApplication,
  StoreInvoice,
  StoreInvoiceEdit,
  StoreRefund,
  StoreRoleChange,
  StoreUser,
} from './storeRecords';
import storeRepository from './StoreRepository';

/**
 * The store's id stands beside the params because the callbacks need it for the cache keys,
 * whatever shape the params have.
 */
interface Change<Params> {
  params: Params;
  storeId: Id;
}

/** A change that adds a record to a list, and is made once. */
interface Addition<Params> extends Change<Params> {
  /** Called when the record is not there yet although it may come, before it is looked for. */
  onSearch?: (failure: unknown) => unknown;
}

/**
 * Only the name and the username tell one application from another here. The other answers of the
 * form may differ without making it a different store.
 */
const createStoreOnce = (application: StoreApplication) => {
  const { name, store_username } = application;
  return addOnce({
    list: storeQueries.list(),
    asked: { name, store_username },
    isWantedOnce: true,
    send: () => storeRepository.createStore(application),
  });
};

/** Whether a listed record is the one that was asked for. */
const isLike =
  ({ amount, ...texts }: { amount: string }) =>
  (row: { amount?: Amount }) =>
    Number(row.amount) === Number(amount) && hasTexts(row, texts);

/**
 * The `id` in the params is the store's, so it is taken out before comparing; otherwise it would
 * be held against the invoice's own id. Amounts are compared as numbers: a sent '12.50' matches a
 * listed 12.5.
 */
const createInvoiceOnce = ({ params, storeId, onSearch }: Addition<NewStoreInvoice>) => {
  const { id: _storeId, ...invoice } = params;
  return addOnce({
    list: storeQueries.invoices(storeId),
    asked: { ...invoice, amount: Number(invoice.amount) },
    isAskedFor: isLike(invoice),
    send: () => storeRepository.createStoreInvoice(params),
    onSearch,
  });
};

/**
 * A refund that the server has accepted but not finished leaves `send` as a thrown ACCEPTED, so
 * that addOnce does not take it for done. The catch at the end turns that marker back into the
 * server's answer, and the mutation succeeds with a pending outcome.
 */
const refundOnce = ({ params, storeId, onSearch }: Addition<NewStoreRefund>) => {
  // The same refund may be described in other words the second time.
  const { description: _description, ...asked } = params;
  // Returned when ACCEPTED comes out although `send` stored no answer during this call.
  let accepted: unknown = { status: 'pending' };
  return addOnce<StoreRefund, unknown>({
    list: storeQueries.refunds(storeId),
    asked: { ...asked, amount: Number(asked.amount) },
    isAskedFor: isLike(asked),
    send: async () => {
      const answer = await storeRepository.refundStoreInvoice(params, storeId);
      if (refundOutcome(answer) !== 'pending') return answer;
      // Kept outside `send`, because ACCEPTED is one shared marker and cannot carry the answer
      // itself.
      accepted = answer;
      // Until the list shows it, or it can no longer arrive, it would be offered again.
      throw ACCEPTED;
    },
    onSearch,
  }).catch((failure: unknown) => {
    // Compared by identity, so that only the marker becomes a success. Other failures go on to the
    // mutation's onError.
    if (failure === ACCEPTED) return accepted;
    throw failure;
  });
};

const addMemberOnce = ({ params, storeId }: Change<NewStoreUser>) => {
  const { invite_email, role } = params;
  return addOnce<StoreUser, unknown>({
    list: storeQueries.users(storeId),
    asked: { invite_email, role },
    // The address is sent as `invite_email` but listed as `email`, so it is renamed for the
    // comparison.
    isAskedFor: (member) => hasTexts(member, { email: invite_email, role }),
    isWantedOnce: true,
    send: () => storeRepository.createUser(params),
  });
};

/**
 * `isSecondCopy` is needed only where repeating the request is refused because the first one
 * worked, as with a removal.
 */
interface ListedChange<Row> extends Pick<Order<unknown>, 'send' | 'isSecondCopy'> {
  /** The list that shows the change. */
  list: List<Row>;
  isMade: (rows: Row[]) => boolean;
}

/** Changes a record of a list. Where the answer was lost, the list tells whether the change was made. */
const changeListed = <Row>({ list, isMade, ...order }: ListedChange<Row>) =>
  sendOnce<unknown>({
    ...order,
    // Turns false into undefined, so that a change which is not in the list counts as nothing
    // found and not as an answer of `false`.
    find: async () => isMade(await readList(list)) || undefined,
  });

const changeInvoice = (edit: StoreInvoiceEdit) =>
  changeListed<StoreInvoice>({
    list: storeQueries.invoices(edit.storeId),
    send: () => storeRepository.updateStoreInvoice(edit),
    // The listed invoice is first put into the shape of the edit form, because the edit was made
    // from that shape and a raw row may lack members or write them differently.
    isMade: (rows) =>
      rows.some((each) => each.id === edit.id && isLike(edit)(editFormOf(edit.storeId, each))),
  });

const changeRole = ({ params, storeId }: Change<StoreRoleChange>) =>
  changeListed<StoreUser>({
    list: storeQueries.users(storeId),
    send: () => storeRepository.updateUserRole(params),
    // Id and role must match on the same member; another member with the new role proves nothing.
    isMade: (members) => members.some(({ id, role }) => id === params.id && role === params.role),
  });

const removeMember = ({ storeId, userId }: { storeId: Id; userId: Id }) =>
  changeListed<StoreUser>({
    list: storeQueries.users(storeId),
    send: () => storeRepository.deleteStoreUser(storeId, userId),
    // A 404 can mean that an earlier copy of the request has already removed the member.
    isSecondCopy: (refusal) => statusOf(refusal) === 404,
    // Holds for an empty list as well: with nobody left, the member is gone.
    isMade: (members) => members.every(({ id }) => id !== userId),
  });

/**
 * The form is what gets sent. `texts` repeats its written values for the cache, and `isMade`
 * recognises them in a store that is read back.
 */
interface SettingsChange extends Change<FormData> {
  /** The texts in the form. */
  texts: [member: keyof Store, text: string][];
  /** Whether a store has the settings that were sent. */
  isMade: (store: Store) => boolean;
}

export const readDetails = (storeId: Id) => readNow(storeQueries.details(storeId));

/** Marks the refunds that are under way, so that every screen knows of them. */
export const REFUNDS = ['store', 'refund'] as const;

/**
 * Each entry is a function that builds fresh options. TanStack Query runs mutationFn first, then
 * onSuccess or onError, and onSettled last, so a patch of the cache comes before the new read.
 */
export const storeMutations = {
  createStore: () =>
    mutationOptions({
      mutationFn: createStoreOnce,
      onSettled: (_answer, failure) => readAfter(failure, storeQueryKeys.list()),
      onError: logFailure('Store creation failed'),
    }),
  updateStoreSettings: () =>
    mutationOptions({
      mutationFn: ({ params, storeId, isMade }: SettingsChange) =>
        sendOnce<unknown>({
          send: () => storeRepository.updateStoreSettings(params, storeId),
          // When the answer was lost, the store itself is read to see whether it has the new
          // settings.
          find: async () => isMade(await readDetails(storeId)) || undefined,
        }),
      // Until the store has been read again, a form opens with what was saved. A read from before would undo it.
      onSuccess: (_answer, { storeId, texts }) => {
        const { queryKey } = storeQueries.details(storeId);
        // `exact` keeps the cancelling to this one store's details; other reads carry on.
        void queryClient.cancelQueries({ queryKey, exact: true });
        // Lays the sent texts over the cached store: `[['name', 'Shop']]` replaces only `name`.
        // When no store is cached, the updater returns undefined and no entry is made up from the
        // texts alone.
        queryClient.setQueryData(queryKey, (store) => store && { ...store, ...Object.fromEntries(texts) });
      },
      onSettled: (_answer, failure, { storeId }) => readAfter(failure, storeQueryKeys.details(storeId)),
      onError: logFailure('Store settings update failed'),
    }),
  createStoreInvoice: () =>
    mutationOptions({
      mutationFn: createInvoiceOnce,
      onSettled: (_answer, _failure, { storeId }) => readAgain(storeQueryKeys.invoices(storeId)),
      onError: logFailure('Store invoice creation failed'),
    }),
  updateStoreInvoice: () =>
    mutationOptions({
      mutationFn: changeInvoice,
      // Who opens it again at once would find it as it was.
      onSuccess: (_answer, { storeId, id, ...changes }) =>
        queryClient.setQueryData<StoreInvoice[]>(storeQueryKeys.invoices(storeId), (invoices) =>
          invoices?.map((each) => (each.id === id ? { ...each, ...changes } : each)),
        ),
      // Replaces the patched row with the server's own, in which the amount has been read anew and
      // is no longer the text from the form.
      onSettled: (_answer, _failure, { storeId }) => readAgain(storeQueryKeys.invoices(storeId)),
      onError: logFailure('Store invoice update failed'),
    }),
  refundStoreInvoice: () =>
    mutationOptions({
      mutationKey: REFUNDS,
      mutationFn: refundOnce,
      onSettled: (answer, _failure, { storeId }) => {
        // A pending refund may not be in the lists yet, so it gets the read that waits for
        // arrival; one read is enough for the others.
        const read = refundOutcome(answer) === 'pending' ? readUntilArrived : readAgain;
        // Names both lists of this store only. The result is not returned, so the mutation settles
        // without waiting for these reads.
        read(storeQueryKeys.invoices(storeId), storeQueryKeys.refunds(storeId));
      },
      onError: logFailure('Store refund creation failed'),
    }),
  createUser: () =>
    mutationOptions({
      mutationFn: addMemberOnce,
      onSettled: (_answer, _failure, { storeId }) => readAgain(storeQueryKeys.users(storeId)),
      onError: logFailure('Store user creation failed'),
    }),
  updateUserRole: () =>
    mutationOptions({
      mutationFn: changeRole,
      onSettled: (_answer, _failure, { storeId }) => readAgain(storeQueryKeys.users(storeId)),
      onError: logFailure('User role update failed'),
    }),
  deleteStoreUser: () =>
    mutationOptions({
      mutationFn: removeMember,
      onSettled: (_answer, _failure, { storeId }) => readAgain(storeQueryKeys.users(storeId)),
      onError: logFailure('Store user deletion failed'),
    }),
  createPayment: () =>
    mutationOptions({
      mutationFn: ({ params, storeId }: Change<object>) => storeRepository.createPayment(storeId, params),
      // `['store']` is the beginning of all the store keys, so this covers lists, balances,
      // invoices and transfers alike.
      onSettled: (_answer, failure) => readAfter(failure, storeQueryKeys.all),
      onError: logFailure('Payment creation failed'),
    }),
};
