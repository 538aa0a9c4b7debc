import dayjs, { type Dayjs } from 'dayjs';

export interface DateRange {
  start: Dayjs;
  end: Dayjs;
}

const DAYS = 30;

export const lastDays = (): DateRange => {
  const end = dayjs();
  return { start: end.subtract(DAYS, 'day'), end };
};

/** A day as the server is asked for it, … */
export const sentDay = (day: Dayjs) => day.format('DD-MM-YYYY');

/** … and as a person reads it. */
export const shownDay = (day: Dayjs) => day.format('MMM DD, YYYY');

export const shownRange = ({ start, end }: DateRange) => `${shownDay(start)} - ${shownDay(end)}`;
