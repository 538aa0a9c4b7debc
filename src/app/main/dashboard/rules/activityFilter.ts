/*
 * Narrows a list of transfers to those that match a typed search and the chosen chips. Each
 * section in the table carries its own test, so filterActivity needs no knowledge of single
 * sections: it turns the chosen chips into tests and keeps a transfer that passes the search and
 * all of them. The order of the transfers stays as it was.
 */
import { toAsciiSigns } from '@/platform/asciiSigns';
import type { ListedTransfer } from '../data/TransactionRepository';

const isSame = (value: string | undefined, chip: string) => value?.toLowerCase() === chip.toLowerCase();

/**
 * The sections of the filter, each with its chips; the text of a chip is the value that a transfer must have.
 */
export const ACTIVITY_FILTERS = [
  {
    name: 'status',
    title: 'Status',
    chips: ['Pending', 'Completed', 'Needs_Confirmation', 'Unconfirmed'],
    passes: ({ external_status }: ListedTransfer, chip: string) => isSame(external_status, chip),
  },
  {
    name: 'type',
    title: 'Transaction Type',
    chips: ['Sent Transfer', 'Received Transfer'],
    passes: ({ transfer_type }: ListedTransfer, chip: string) => isSame(transfer_type, chip),
  },
  {
    name: 'asset',
    title: 'Crypto Asset',
    chips: ['USDT', 'VLTRN'],
    // Compared as written, unlike the two sections above: "usdt" would not match the chip "USDT".
    passes: ({ destination_currency }: ListedTransfer, chip: string) => destination_currency === chip,
  },
] as const;

/** The chosen chip of each section. */
export type ActivityFilter = Partial<Record<(typeof ACTIVITY_FILTERS)[number]['name'], string>>;

export const filterActivity = (
  transfers: ListedTransfer[],
  search: string,
  filter: ActivityFilter,
): ListedTransfer[] => {
  const wanted = toAsciiSigns(search).toLowerCase();
  const isFound = ({ to_description, transfer_type }: ListedTransfer) =>
    !wanted ||
    [to_description, transfer_type].some((text) =>
      toAsciiSigns(text ?? '')
        .toLowerCase()
        .includes(wanted),
    );
  // A section without a chosen chip adds no test, so an empty filter holds nothing back.
  const chosen = ACTIVITY_FILTERS.flatMap(({ name, passes }) => {
    const chip = filter[name];
    return chip ? [(transfer: ListedTransfer) => passes(transfer, chip)] : [];
  });
  return transfers.filter((transfer) => isFound(transfer) && chosen.every((passes) => passes(transfer)));
};
