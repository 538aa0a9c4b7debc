import { findNew, sendOnce, type Order } from './sendOnce';

interface Addition<Row, Added> extends Omit<Order<Added>, 'find'> {
  /** Reads the list to which the record is added. */
  list: () => Promise<Row[]>;
  /** Whether a record is the one that is asked for, by all that was asked. */
  isIt: (row: Row) => boolean;
}

/**
 * Adds a record to one of the person's lists. Where the answer was lost, the list tells whether it has arrived: what
 * was there before is not it, however alike.
 */
export const addOnce = async <Row extends { id?: unknown }, Added = void>({
  list,
  isIt,
  ...order
}: Addition<Row, Added>): Promise<Added | Row> => {
  const before = await list().catch(() => undefined);
  return sendOnce<Added | Row>({ ...order, find: async () => findNew(await list(), before, isIt) });
};
