import { toAsciiSigns } from '@/platform/asciiSigns';
import type { CryptoTransfer } from '@/transfers/data/cryptoTransferRecords';

const STATUS_FILTER_VALUES = ['completed', 'pending', 'unconfirmed', 'failed', 'cancelled', 'expired'];
const TRANSFER_TYPE_FILTER_VALUES = [
  'transaction transfer',
  'wallet transfer',
  'external transfer',
  'blockchain transfer',
  'internal transfer',
  'deposit',
  'withdrawal',
  'refund',
  'payment',
  'exchange',
];
const SOURCE_TYPE_FILTER_VALUES = ['wallet', 'bank', 'card', 'blockchain'];

/** The groups of the filter, each with the field of a transfer that is compared, and its chips. */
export const ACTIVITY_FILTERS = [
  { field: 'external_status', title: 'Status', values: STATUS_FILTER_VALUES },
  { field: 'transfer_type', title: 'Transfer Type', values: TRANSFER_TYPE_FILTER_VALUES },
  { field: 'source_type', title: 'Source Type', values: SOURCE_TYPE_FILTER_VALUES },
] as const;

type FilterField = (typeof ACTIVITY_FILTERS)[number]['field'];

/** The chosen values of each group; a group without any lets every transfer through. */
export type ActivityChoice = Record<FilterField, string[]>;

export const NO_CHOICE: ActivityChoice = { external_status: [], transfer_type: [], source_type: [] };

/** The choice after a tap on a chip. */
export const toggled = (choice: ActivityChoice, field: FilterField, value: string): ActivityChoice => {
  const chosen = choice[field];
  const left = chosen.filter((other) => other !== value);
  return { ...choice, [field]: left.length < chosen.length ? left : [...chosen, value] };
};

const searchedTexts = (transfer: CryptoTransfer) => [
  transfer.from_description,
  transfer.to_description,
  transfer.note,
  transfer.source_currency,
  transfer.destination_currency,
  transfer.blockchain_tx?.networkTxId,
];

const newestFirst = (transfers: CryptoTransfer[]) =>
  transfers
    .map((transfer) => ({ transfer, time: Date.parse(transfer.created_at ?? '') || 0 }))
    .sort((one, other) => other.time - one.time)
    .map(({ transfer }) => transfer);

/** The transfers that a search and the chips leave, newest first; those without a readable date come last. */
export const visibleTransfers = (
  transfers: CryptoTransfer[],
  search: string,
  choice: ActivityChoice,
): CryptoTransfer[] => {
  const wanted = toAsciiSigns(search).toLowerCase();
  const isFound = (transfer: CryptoTransfer) =>
    !wanted ||
    searchedTexts(transfer).some((text) =>
      toAsciiSigns(text ?? '')
        .toLowerCase()
        .includes(wanted),
    );
  const isChosen = (transfer: CryptoTransfer) =>
    ACTIVITY_FILTERS.every(({ field }) => {
      const chosen = choice[field];
      return chosen.length === 0 || chosen.includes(transfer[field] ?? '');
    });
  return newestFirst(transfers.filter((transfer) => isFound(transfer) && isChosen(transfer)));
};
