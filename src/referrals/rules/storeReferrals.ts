import type { ScaledSize } from 'react-native';
import type { Amount } from '@/core/data/read';
import { serverTime } from '@/core/data/serverTime';
import type { StoreReferral } from '../data/referralRecords';
import { referralDate } from './referralDates';

/** Dates that cannot be read come last, equal ones in the server's order. */
export const newestFirst = (stores: readonly StoreReferral[]): StoreReferral[] => {
  const timeOf = ({ sign_up_date }: StoreReferral) => {
    const time = (serverTime(sign_up_date) ?? referralDate(sign_up_date)).valueOf();
    return Number.isNaN(time) ? -Infinity : time;
  };
  return stores
    .map((store) => ({ store, time: timeOf(store) }))
    .sort((a, b) => (a.time === b.time ? 0 : b.time - a.time))
    .map(({ store }) => store);
};

/** A figure as the server writes it. */
export const shownFigure = (value: Amount | null | undefined): string => String(value || 0);

/** As many letters as a date has, which just fits into a column of this window at the ordinary font size. */
const COLUMN_LETTERS = 10;
const LEAST_WIDTH = 360;

/** Whether each value fits beside the others of its row. */
export const fitColumns = (
  stores: readonly StoreReferral[],
  { width, fontScale }: Pick<ScaledSize, 'width' | 'fontScale'>,
): boolean =>
  width >= LEAST_WIDTH &&
  fontScale <= 1 &&
  stores.every((store) =>
    [store.reward, store.status, store.sign_up_date].every((text = '') => text.length <= COLUMN_LETTERS),
  );
